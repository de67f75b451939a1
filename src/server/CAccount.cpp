/*
 * Holds the state of one player and the rules for changing it. An account is filled by New, can be
 * raised to a later stage by MakeAdvanced, and is matched to the current configuration by
 * SetUnknownAside. Currency changes go through Change or Pay, which log the real difference and
 * rely on Add to keep totals in range. Rewards the player has not seen wait in a list: Record
 * starts handing them out from the first, and HandOut names those still to come.
 */
#include "server/CAccount.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticProfile.h"
#include "data/CConfigStaticQuests.h"
#include "data/TutorialSteps.h"
#include "data/ids/EItemId.h"
#include "net/records/Currencies.h"
#include "platform/storage/Cipher.h"
#include "server/Periods.h"
#include <algorithm>
#include <limits>

DESCRIBE(COpenBattle)
    FIELDS(id, seed, chapter, arenaEvent, isHero, champion, silverBoost, silverBooster, scrapBooster, xpBooster,
           scrapBoost, energy, isUnheard, isUnpaid)
END
DESCRIBE(CUnseenReward)
    FIELDS(reward, source, isHandedOut)
END
DESCRIBE(CPassSeason)
    FIELDS(number, items, claimedFree, claimedPremium)
END
DESCRIBE(COtherPass)
    FIELDS(season, state)
END
DESCRIBE(CWheelEvent)
    FIELDS(index, stars, lastIndex, lastReward)
END
DESCRIBE(CArenaSeason)
    FIELDS(end, eventsEnd, events, lastReward, lastPlace, lastEnd, isPaid, isClosed)
END
DESCRIBE(COtherArena)
    FIELDS(end, trophies, isPaid)
END
DESCRIBE(CAccount)
    FIELDS(info, unknown, sessions, battle, otherBattles, lastBattleId, lastBattleEnd, unseenRewards, boughtProducts,
           goldenSafe, pass, wheel, arena, otherPass, otherArena, ends, adsEnd, churnBattles, bonusPack, bonusPackTime)
END

// --- A new account ---------------------------------------------------------------------------------------------------

std::string CAccount::NewId() { return Cipher::ToHex(Cipher::Random(16)); }

// Builds an account from the configured starting values. The optional parts of info are created
// here because other methods, such as Record and SetUnknownAside, use them without a check.
CAccount CAccount::New(std::string name, int64_t now) {
    const auto& playerData = CConfigGameValues::Profile().NewPlayerData();
    CAccount account;
    CTransportUserInfo& info = account.info;
    info.name = std::move(name);
    info.identificationId = NewId();
    info.actualSoftCurrency = playerData.softCurrency;
    info.actualHardCurrency = playerData.hardCurrency;
    // The battle pass does not exist yet at this point; GetMaxEnergy tests for that and counts it
    // as not premium.
    info.energy = account.GetMaxEnergy();
    info.lastEnergyTickTime = now;
    info.level = info.lastSeenlevel = 1;
    info.scrapBoost = 1;
    account.lastBattleEnd = now;
    info.churnPredictionState = EChurnPredictionState::NotUsed;
    info.playerProgress = {EChapterId::Chapter1, EChapterId::Chapter1, 0};
    info.champions = {{EChampionId::Champ1YoungPriest, 0}};
    info.selectedChampion = EChampionId::Champ1YoungPriest;

    // All slots must exist before the initial items are placed, because the search below uses its
    // result without checking that a slot was found.
    for (EEquipmentSlotId slot : EnumValues<EEquipmentSlotId>())
        if (slot != EEquipmentSlotId::None)
            info.inventorySlots.push_back({slot, EItemId::None});
    for (const auto& item : playerData.initialItems) {
        info.items.push_back({item.item, 0, item.initalPartsCount});
        std::ranges::find(info.inventorySlots, item.initialSlot, &STransportSlotInfo::id)->itemId = item.item;
    }
    info.dailyRewards.emplace();
    info.dailyRewards->entryRewardClamedId = info.dailyRewards->actualClaimedDay = -1; // 0 is the first day
    info.quests.emplace();
    info.battlePass.emplace();
    info.boosters.emplace().freeBooster.emplace();
    account.BringUpToDate(now);
    return account;
}

// Raises an account to the given chapter, or to the last one if that chapter is not configured.
// Items and champions already owned are kept, and equipped slots are not changed.
void CAccount::MakeAdvanced(EChapterId highestChapter, bool hasAllItems) {
    const auto& chapters = CConfigGameValues::chapters();
    const auto* highest = chapters[highestChapter] ? chapters[highestChapter] : chapters.GetMaxChapter();
    // Set before the items are added, since HasReached compares their unlock chapter with this
    // progress.
    info.playerProgress = {highest->id, highest->id, 0};
    // Ten levels per chapter, up to 120: chapter order 3 gives level 30, and order 15 gives 120
    // instead of 150.
    info.level = info.lastSeenlevel = std::min(10 * highest->chapterOrder, 120);
    info.xpOnCurrentLevel = 0;
    info.actualSoftCurrency = info.actualHardCurrency = 1'000'000;
    info.freeSkillPoints = info.freePerkPoints = info.holyWater = 1000;
    info.tutorialState = tutorialSteps.back();
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        if (!HasChampion(champion->id))
            info.champions.push_back({champion->id, 0});
    const auto& items = CConfigGameValues::items();
    int owned = 0;
    for (EItemId id : items.allItemIds)
        if (!FindItem(id) && (hasAllItems || HasReached(items[id]->unlockChapter))) {
            // Mix new items, upgraded ones and one at the highest level.
            const int highest = items.GetMaxLevelItem(id), level = owned % 3 * 4;
            // Levels repeat as 0, 4, 8 and parts as 0, 6, 12, 18, with each level cut to the
            // item's highest. The sixth item added, where owned is 5, gets its highest level.
            // Items the account already had do not advance the pattern.
            info.items.push_back({id, owned == 5 ? highest : std::min(level, highest), owned % 4 * 6});
            owned++;
        }
    // Adds the slot if the account lacks it, then fills it only when it is empty and the item is
    // owned. An item left out above because its chapter is not reached is therefore skipped.
    auto equip = [&](EEquipmentSlotId id, EItemId item) {
        auto slot = std::ranges::find(info.inventorySlots, id, &STransportSlotInfo::id);
        if (slot == info.inventorySlots.end())
            slot = info.inventorySlots.insert(slot, {id, EItemId::None});
        if (slot->itemId == EItemId::None && FindItem(item))
            slot->itemId = item;
    };
    using enum EEquipmentSlotId;
    for (auto [slot, item] : {std::pair{Torso, EItemId::Armor_SwatVest},
                              {Legs, EItemId::Armor_SwatPants},
                              {Boots, EItemId::Armor_SwatBoots},
                              {Belt1, EItemId::Attachment_Bible},
                              {Minion1, EItemId::Minion_Drone},
                              {Minion2, EItemId::Minion_Sherif},
                              {SuperItem, EItemId::SuperItem_Grenade}})
        equip(slot, item);
}

static bool IsUnknown(EItemId id) { return !CConfigGameValues::items()[id]; }

// Removes or moves away whatever the current configuration does not know, so that later code can
// look up ids without meeting a missing entry. The order matters: unknown items and champions in
// waiting rewards are first put into info, and only then does unknown.Sort go through info.
void CAccount::SetUnknownAside() {
    for (CUnseenReward& unseen : unseenRewards) {
        CTransportRewardData& reward = unseen.reward.reward;
        // The parts are moved to the player's own item before the reward entry goes, so they are
        // not lost. OwnItem creates the item at level 0 if needed.
        std::erase_if(reward.rewards, [this](const CTransportRewardItem& one) {
            if (IsUnknown(one.itemId))
                Add(OwnItem(one.itemId).partsOnCurrentLevel, one.transportItemReward.addedParts);
            return IsUnknown(one.itemId);
        });
        if (reward.bonusItem && IsUnknown(reward.bonusItem->itemId))
            reward.bonusItem.reset();
        // An unknown champion is given to the player directly, unless already owned, and then
        // leaves the reward.
        std::erase_if(reward.champions, [this](EChampionId id) {
            const bool isUnknown = !CConfigGameValues::champions()[id];
            if (isUnknown && !HasChampion(id))
                info.champions.push_back({id, 0});
            return isUnknown;
        });
    }
    unknown.Sort(info);
    // A battle needs both its chapter and its arena event within that chapter; if either is gone,
    // the battle is dropped.
    auto isNowhere = [](const COpenBattle& one) {
        const auto* chapter = CConfigGameValues::chapters()[one.chapter];
        return !chapter || !(*chapter)[one.arenaEvent];
    };
    if (battle && isNowhere(*battle))
        battle.reset();
    std::erase_if(otherBattles, isNowhere);
    // Random content with unknown ids is removed: it will be rolled again.
    if (std::ranges::any_of(pass.items, IsUnknown, &STransportBattlePassReward::item))
        pass.items.clear();
    std::erase_if(arena.events, [](const CTransportArenaEvent& today) {
        return !CConfigGameValues::arena().arenaEvents.Has(today.arenaEvent);
    });
    // A quest stays only if its type still has rows and one of them has its id; the same id under
    // another type does not count.
    std::erase_if(info.quests->activeQuests, [](const CTransportQuest& quest) {
        const auto* rows = CConfigGameValues::quests().questsByType.Find(quest.type);
        return !rows || !Contains(*rows, quest.id, &CQuestBase::id);
    });
}

// --- Data for responses ----------------------------------------------------------------------------------------------

CTransportUserInfo CAccount::Record(int64_t now) {
    // A new record starts the handing out again. With rewards A, B and C waiting, all are reset, A
    // goes into the record, and its nextQueuedRewards lists B and C.
    for (CUnseenReward& unseen : unseenRewards)
        unseen.isHandedOut = false;
    CTransportUserInfo record = info;
    record.serverTime = now;
    if (!unseenRewards.empty())
        record.rewards = HandOut(unseenRewards.front());
    record.battlePass->unclaimedRewardsCount = CAccountRules::GetUnclaimedPassRewards(
        info.battlePass->kills, static_cast<int>(pass.claimedFree.size()), static_cast<int>(pass.claimedPremium.size()),
        info.battlePass->premiumEnabled);
    // Cleared in the account after the copy was made, so this record still carries the change and
    // the next one reports 0.
    info.arenaInfo.changePosition = 0; // reported once
    return record;
}

CTransportActualDynamicData CAccount::Totals() const {
    CTransportActualDynamicData totals;
    // Each entry pairs a field of the totals with a field of the account through member pointers,
    // so currencies are copied by the table and need no line here.
    for (const SCurrency& one : Currencies())
        totals.*one.total = info.*one.account;
    totals.freePerkPoints = info.freePerkPoints;
    totals.freeSkillPoints = info.freeSkillPoints;
    totals.lastSeenLevel = info.lastSeenlevel;
    return totals;
}

std::vector<std::string> CAccount::QueuedRewards() const {
    std::vector<std::string> queued;
    for (const CUnseenReward& unseen : unseenRewards)
        if (!unseen.isHandedOut)
            queued.push_back(unseen.reward.guid);
    return queued;
}

CTransportReward CAccount::HandOut(CUnseenReward& unseen) {
    // Marked before QueuedRewards is called; otherwise the reward would list itself as one still
    // to come.
    unseen.isHandedOut = true;
    CTransportReward reward = unseen.reward;
    reward.nextQueuedRewards = QueuedRewards();
    reward.reward.avalibleSpecialOffers = info.avalibleSpecialOffers; // the game replaces its own list by this one
    return reward;
}

CUnseenReward* CAccount::FindUnseen(std::string_view guid) {
    return FindIn(unseenRewards, guid, [](const CUnseenReward& one) { return one.reward.guid; });
}

const COpenBattle* CAccount::FindBattle(int id) const {
    if (battle && battle->id == id)
        return &*battle;
    return FindIn(otherBattles, id, &COpenBattle::id);
}

// --- Queries ---------------------------------------------------------------------------------------------------------

int CAccount::GetMaxEnergy() const {
    return CAccountRules::GetMaxEnergy(HasPerk(EPerkId::MoreEnergy1), HasPerk(EPerkId::MoreEnergy2),
                                       info.battlePass && info.battlePass->premiumEnabled);
}

bool CAccount::HasPerk(EPerkId perk) const { return Contains(info.perks, perk, &STransportPerk::id); }

int CAccount::GetSkillLevel(ESkillId skill) const {
    auto* own = FindIn(info.skills, skill, &STransportSkill::id);
    // Stored levels start at 0, so a skill stored with level 0 returns 1, and 0 is left to mean
    // that the player does not have it.
    return own ? own->level + 1 : 0;
}

const STransportItem* CAccount::FindItem(EItemId id) const { return FindIn(info.items, id, &STransportItem::id); }

// Finds the item or adds it at level 0 without parts. The reference points into info.items, so use
// it before the list is changed again.
STransportItem& CAccount::OwnItem(EItemId id) {
    STransportItem* own = FindItem(id);
    return own ? *own : info.items.emplace_back(STransportItem{id, 0, 0});
}

STransportChampion* CAccount::FindChampion(EChampionId id) {
    return FindIn(info.champions, id, &STransportChampion::id);
}

bool CAccount::HasChampion(EChampionId id) const { return Contains(info.champions, id, &STransportChampion::id); }

int CAccount::GetHeroLevel(EChapterId id) const {
    auto* chapter = FindIn(info.chapters, id, &CTransportChapter::id);
    return chapter ? chapter->heroLevel : 0;
}

bool CAccount::HasReached(EChapterId chapter) const {
    const auto& chapters = CConfigGameValues::chapters();
    auto* wanted = chapters[chapter];
    // An unconfigured chapter counts as not reached. If the highest unlocked chapter has order 3,
    // orders 1 to 3 pass.
    return wanted && wanted->chapterOrder > 0 && // 0: the tutorial, which has no battles
           wanted->chapterOrder <= chapters.GetChapterOrder(info.playerProgress.maxUnlockedChapter);
}

// Moves on by one chapter at most and returns whether it did. It needs a next chapter and all
// rooms of the current one's standard arena completed; the room count then starts at 0 for the new
// chapter.
bool CAccount::UnlockNextChapter() {
    CTransportPlayerProgress& progress = info.playerProgress;
    const auto& chapters = CConfigGameValues::chapters();
    const auto* highest = chapters[progress.maxUnlockedChapter];
    const auto* next = chapters.GetNextChapter(progress.maxUnlockedChapter);
    if (!highest || !next || progress.completedRoomsInChapter < (*highest)[EArenaEvent::Standard]->roomsCount)
        return false;
    progress.maxUnlockedChapter = next->id;
    progress.completedRoomsInChapter = 0;
    return true;
}

// The item must be configured and owned, and its type must fit the slot. Armour must also be the
// right piece.
bool CAccount::CanHold(EEquipmentSlotId slot, EItemId id) const {
    const auto* item = CConfigGameValues::items()[id];
    if (!item || !FindItem(id))
        return false;
    switch (slot) {
    case EEquipmentSlotId::Gun:
        return item->type == EItemType::Weapon;
    case EEquipmentSlotId::Torso:
    case EEquipmentSlotId::Legs:
    case EEquipmentSlotId::Boots: {
        // The ids of a set follow each other: vest, trousers, boots.
        int piece = (static_cast<int>(id) - static_cast<int>(EItemId::Armor_ClothVest)) % 3;
        // An id 4 after Armor_ClothVest gives 4 % 3 = 1, so it fits the slot one after Torso. This
        // relies on Torso, Legs and Boots being numbered in the same order as the pieces.
        return item->type == EItemType::Armor &&
               piece == static_cast<int>(slot) - static_cast<int>(EEquipmentSlotId::Torso);
    }
    case EEquipmentSlotId::Belt1:
    case EEquipmentSlotId::Belt2:
        return item->type == EItemType::Attachment;
    case EEquipmentSlotId::Minion1:
    case EEquipmentSlotId::Minion2:
        return item->type == EItemType::Minion;
    case EEquipmentSlotId::SuperItem:
        return item->type == EItemType::SuperItem;
    case EEquipmentSlotId::None:
        break;
    }
    return false;
}

// --- Changes ---------------------------------------------------------------------------------------------------------

void CAccount::Add(int& total, int64_t amount) {
    // The sum is made in 64 bits and then limited, so it neither wraps nor goes below zero: 50
    // with -80 becomes 0, and a sum above the int maximum stays at that maximum.
    total = static_cast<int>(std::clamp<int64_t>(total + amount, 0, std::numeric_limits<int>::max()));
}

void CAccount::Change(ECurrencyType currency, int64_t amount, EServerCurrencyModificationSource source,
                      CTransportAnalyticsData& changes) {
    int& total = info.*CurrencyOf(currency).account;
    const int before = total;
    Add(total, amount);
    // Logs what really changed, not what was asked: taking 80 from 50 is recorded as -50. A change
    // without effect leaves no record.
    if (total != before)
        changes.records.push_back({currency, total - before, source});
}

bool CAccount::Pay(ECurrencyType currency, int64_t price, EServerCurrencyModificationSource source,
                   CTransportAnalyticsData& changes) {
    // Checked first because Change would stop at 0 and take only part of the price. On refusal
    // neither the account nor the changes are touched.
    if (info.*CurrencyOf(currency).account < price)
        return false;
    Change(currency, -price, source, changes);
    return true;
}

// One gain can cross several levels, hence the loop. If the next two levels need 100 and 150, a
// gain of 300 from 0 raises the level by 2 and leaves 50.
void CAccount::AddXp(int64_t xp) {
    Add(info.xpOnCurrentLevel, xp);
    while (true) {
        int needed = CConfigStaticProfile::GetXpNeededForNextLevel(info.level);
        // Without the test for 0 the loop would never end at the last level, as it would subtract
        // nothing each time. XP gained there just adds up.
        if (needed == 0 || info.xpOnCurrentLevel < needed) // 0: the last level
            return;
        info.xpOnCurrentLevel -= needed;
        info.level++;
    }
}

void CAccount::Advance(ETutorialState state) {
    // A step that already counts as completed is ignored, so a repeated or late report does not
    // move the tutorial back.
    if (!HasCompleted(info.tutorialState, state))
        info.tutorialState = state;
}
