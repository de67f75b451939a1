#include "server/CAccount.h"
#include "data/CAccountRules.h"
#include "data/CAdsController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CConfigStaticProfile.h"
#include "data/Lessons.h"
#include "platform/core/Errors.h"
#include "platform/storage/Cipher.h"
#include <algorithm>
#include <chrono>
#include <limits>

DESCRIBE(COpenBattle)
    FIELDS(id, seed, chapter, arenaEvent, isHero, champion, silverBoost, silverBooster, scrapBooster, xpBooster)
END
DESCRIBE(CUnseenReward)
    FIELDS(reward, source)
END
DESCRIBE(CAccount)
    FIELDS(info, battle, lastBattleId, unseenRewards)
END

// --- A new account ---------------------------------------------------------------------------------------------------

std::string CAccount::NewId() { return Cipher::ToHex(Cipher::Random(16)); }

CAccount CAccount::New(std::string name, int64_t now) {
    const auto& gifts = CConfigGameValues::Profile().NewPlayerData();
    CAccount account;
    CTransportUserInfo& info = account.info;
    info.name = std::move(name);
    info.identificationId = NewId();
    info.actualSoftCurrency = gifts.softCurrency;
    info.actualHardCurrency = gifts.hardCurrency;
    info.energy = account.GetMaxEnergy();
    info.lastEnergyTickTime = now;
    info.level = info.lastSeenlevel = 1;
    info.scrapBoost = 1;
    info.churnPredictionState = EChurnPredictionState::NotUsed;
    info.playerProgress = {EChapterId::Chapter1, EChapterId::Chapter1, 0};
    info.champions = {{EChampionId::Champ1YoungPriest, 0}};
    info.selectedChampion = EChampionId::Champ1YoungPriest;

    for (EEquipmentSlotId slot : EnumValues<EEquipmentSlotId>())
        if (slot != EEquipmentSlotId::None)
            info.inventorySlots.push_back({slot, EItemId::None});
    for (const auto& item : gifts.initialItems) {
        info.items.push_back({item.item, 0, item.initalPartsCount});
        std::ranges::find(info.inventorySlots, item.initialSlot, &STransportSlotInfo::id)->itemId = item.item;
    }
    for (const auto& [type, ad] : CConfigGameValues::ads().db)
        info.remainingAds.push_back({type, ad.maxDailyCount, 0});

    info.dailyRewards.emplace();
    info.dailyRewards->entryRewardClamedId = info.dailyRewards->actualClaimedDay = -1; // 0 is the first one
    info.quests.emplace();
    info.battlePass.emplace();
    info.boosters.emplace().freeBooster.emplace();
    account.BringUpToDate(now);
    return account;
}

// --- Time ------------------------------------------------------------------------------------------------------------

// The next midnight, Monday and first of a month, by world time.
static int64_t NextDay(int64_t now) { return (now / 86400 + 1) * 86400; }

static int64_t NextWeek(int64_t now) {
    constexpr int64_t week = 7 * 86400, firstMonday = 4 * 86400;
    return ((now - firstMonday) / week + 1) * week + firstMonday;
}

static int64_t NextMonth(int64_t now) {
    using namespace std::chrono;
    year_month_day today(floor<days>(sys_seconds(seconds(now))));
    return sys_seconds(sys_days((today.year() / today.month() + months(1)) / 1)).time_since_epoch().count();
}

static void Renew(int64_t& end, int64_t now, int64_t next) {
    if (end <= now)
        end = next;
}

void CAccount::BringUpToDate(int64_t now) {
    const int64_t pace = CAccountRules::GetTimeToNextEnergy(HasPerk(EPerkId::EnergySpeedBoost));
    int64_t& tick = info.lastEnergyTickTime;
    tick = std::min(tick, now); // the clock may have been set back
    const int limit = GetMaxEnergy();
    if (info.energy < limit) {
        int64_t ticks = (now - tick) / pace;
        info.energy = static_cast<int>(std::min<int64_t>(limit, info.energy + ticks));
        tick += ticks * pace;
    }
    if (info.energy >= limit)
        tick = now;

    Renew(info.quests->expirationOfDailyQuests, now, NextDay(now));
    Renew(info.quests->expirationOfWeelkyQuests, now, NextWeek(now));
    Renew(info.quests->expirationOfMonthlyQuests, now, NextMonth(now));
    Renew(info.dailyDeals.validUntil, now, NextDay(now));
    Renew(info.battlePass->battlePassSeasonEndTime, now, NextMonth(now));
    Renew(info.luckyWheelEventExpirationTime, now, now + CConfigGameValues::luckyWheel().GetEvent(0).timeLimitInSecs);
}

// --- What the game is told -------------------------------------------------------------------------------------------

CTransportUserInfo CAccount::Record(int64_t now) const {
    CTransportUserInfo record = info;
    record.serverTime = now;
    record.rewards = NextReward();
    return record;
}

CTransportActualDynamicData CAccount::Totals() const {
    return {info.actualSoftCurrency,
            info.actualHardCurrency,
            info.freePerkPoints,
            info.freeSkillPoints,
            info.energy,
            info.holyWater,
            info.lastSeenlevel,
            info.remainingLuckyWheelSpins};
}

std::optional<CTransportReward> CAccount::NextReward() const {
    if (unseenRewards.empty())
        return {};
    CTransportReward reward = unseenRewards.front().reward;
    reward.reward.avalibleSpecialOffers = info.avalibleSpecialOffers; // the game replaces its own by these
    for (size_t i = 1; i < unseenRewards.size(); i++)
        reward.nextQueuedRewards.push_back(unseenRewards[i].reward.guid);
    return reward;
}

// --- What it has -----------------------------------------------------------------------------------------------------

int CAccount::GetMaxEnergy() const {
    return CAccountRules::GetMaxEnergy((HasPerk(EPerkId::MoreEnergy1) ? 1 : 0) +
                                           (HasPerk(EPerkId::MoreEnergy2) ? 1 : 0),
                                       info.battlePass && info.battlePass->premiumEnabled);
}

bool CAccount::HasPerk(EPerkId perk) const { return std::ranges::count(info.perks, perk, &STransportPerk::id) > 0; }

int CAccount::GetSkillLevel(ESkillId skill) const {
    auto own = std::ranges::find(info.skills, skill, &STransportSkill::id);
    return own == info.skills.end() ? 0 : own->level + 1;
}

const STransportItem* CAccount::FindItem(EItemId id) const {
    auto item = std::ranges::find(info.items, id, &STransportItem::id);
    return item == info.items.end() ? nullptr : &*item;
}

bool CAccount::HasChampion(EChampionId id) const {
    return std::ranges::count(info.champions, id, &STransportChampion::id) > 0;
}

bool CAccount::HasReached(EChapterId chapter) const {
    const auto& chapters = CConfigGameValues::chapters();
    auto* wanted = chapters[chapter];
    return wanted && wanted->chapterOrder > 0 && // the tutorial is no place for battles
           wanted->chapterOrder <= chapters.GetChapterOrder(info.playerProgress.maxUnlockedChapter);
}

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

// --- What changes it -------------------------------------------------------------------------------------------------

void CAccount::Add(int& total, int64_t amount) {
    total = static_cast<int>(std::clamp<int64_t>(total + amount, 0, std::numeric_limits<int>::max()));
}

void CAccount::Change(ECurrencyType currency, int64_t amount, EServerCurrencyModificationSource source,
                      CTransportAnalyticsData& changes) {
    auto totalOf = [&]() -> int& {
        switch (currency) {
        case ECurrencyType::Gold:
            return info.actualHardCurrency;
        case ECurrencyType::Silver:
            return info.actualSoftCurrency;
        case ECurrencyType::Energy:
            return info.energy;
        case ECurrencyType::HolyWater:
            return info.holyWater;
        case ECurrencyType::WheelSpins:
            return info.remainingLuckyWheelSpins;
        case ECurrencyType::None:
            break;
        }
        throw OutOfRange("currency", "No such currency");
    };
    int& total = totalOf();
    const int before = total;
    Add(total, amount);
    if (total != before)
        changes.records.push_back({currency, total - before, source});
}

void CAccount::AddXp(int64_t xp) {
    Add(info.xpOnCurrentLevel, xp);
    while (true) {
        int needed = CConfigStaticProfile::GetXpNeededForNextLevel(info.level);
        if (needed == 0 || info.xpOnCurrentLevel < needed) // 0: the last level
            return;
        info.xpOnCurrentLevel -= needed;
        info.level++;
    }
}

void CAccount::Advance(ETutorialState state) {
    if (!HasLearnt(info.tutorialState, state))
        info.tutorialState = state;
}
