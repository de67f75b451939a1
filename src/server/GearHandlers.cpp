// Equipment, upgrades of items and champions, skills and perks.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "server/Quests.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Equipment -------------------------------------------------------------------------------------------------------

// Each attachment and companion exists only once. If two slots hold the same one, undo the newer change.
static void RemoveDuplicates(std::vector<STransportSlotInfo>& slots, const std::vector<STransportSlotInfo>& before) {
    using enum EEquipmentSlotId;
    for (auto [first, second] : {std::pair(Belt1, Belt2), std::pair(Minion1, Minion2)}) {
        auto indexOf = [&](EEquipmentSlotId slot) {
            return static_cast<size_t>(std::ranges::find(slots, slot, &STransportSlotInfo::id) - slots.begin());
        };
        // A missing slot gives slots.size(), and the pair is skipped. Two empty slots aren't
        // duplicates either.
        const size_t one = indexOf(first), other = indexOf(second);
        if (one == slots.size() || other == slots.size() || slots[one].itemId == EItemId::None ||
            slots[one].itemId != slots[other].itemId)
            continue;
        // The indexes fit both lists, because the caller changes only the item ids. Example: Belt1
        // holds A and Belt2 holds B. If a request puts A in Belt2, that slot changed and gets B
        // back; if it puts B in Belt1, Belt2 is unchanged and Belt1 gets A back. If both changed,
        // the second slot is undone.
        const size_t newer = slots[other].itemId != before[other].itemId ? other : one;
        slots[newer].itemId = before[newer].itemId;
    }
}

static Response UpdateInventorySlots(CAccount& account, const CUpdateInventorySlotsRequest& request, SHitContext&) {
    // Wishes that aren't allowed are skipped, not refused. The response therefore returns the
    // slots and the champion as they stand now, which may differ from the request.
    CTransportUserInfo& info = account.info;
    const std::vector<STransportSlotInfo> before = info.inventorySlots;
    for (const STransportSlotInfo& wanted : request.slots) {
        auto* slot = FindIn(info.inventorySlots, wanted.id, &STransportSlotInfo::id);
        // Emptying a slot needs no check by CanHold.
        if (slot && (wanted.itemId == EItemId::None || account.CanHold(wanted.id, wanted.itemId)))
            slot->itemId = wanted.itemId;
    }
    // Must wait until the whole request is applied: when two slots swap A and B, both hold the
    // same item after the first step, and a check inside the loop would undo it.
    RemoveDuplicates(info.inventorySlots, before);
    if (account.HasChampion(request.selectedChampion))
        info.selectedChampion = request.selectedChampion;
    account.Advance(request.tutorialState);
    auto response = std::make_unique<CUpdateInventorySlotsResponse>();
    response->slots = info.inventorySlots;
    response->selectedChampion = info.selectedChampion;
    return response;
}

// --- Upgrades --------------------------------------------------------------------------------------------------------

static Response UpgradeItem(CAccount& account, const CUpgradeItemRequest& request, SHitContext&) {
    const auto& items = CConfigGameValues::items();
    STransportItem* own = account.FindItem(request.itemId);
    // Comparing with the remaining levels also stops a huge count, which could overflow if it were
    // added to the level. At level 7 of 10, up to 3 upgrades pass.
    if (!own || request.upgradesCount < 1 || request.upgradesCount > items.GetMaxLevelItem(own->id) - own->level)
        return Refuse();
    auto response = std::make_unique<CUpgradeItemResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    const int perks =
        (account.HasPerk(EPerkId::Businessman) ? 1 : 0) + (account.HasPerk(EPerkId::Businessman2) ? 1 : 0);
    // Each level is checked and paid for in turn. If the third of three fails, the first two have
    // already changed this account; that does no harm because a refusal leaves the stored one
    // unchanged.
    for (int i = 0; i < request.upgradesCount; i++) {
        // This is the threshold of the level being left. It also supplies the gold bonus after
        // level++, so look it up before raising the level.
        const auto& step = items.GetLevelUpThreshold(own->level);
        if (own->partsOnCurrentLevel < step.amount ||
            !account.Pay(ECurrencyType::Silver, CAccountRules::GetUpgradePrice(step, perks), Source::ItemUpgrade,
                         changes))
            return Refuse();
        own->partsOnCurrentLevel -= step.amount;
        own->level++;
        account.Change(ECurrencyType::Gold, step.goldBonus, Source::ItemUpgrade, changes);
    }
    Count(account, EQuestId::UpgradeItems, request.upgradesCount);
    response->item = *own;
    response->actualSoftCurrency = account.info.actualSoftCurrency;
    response->actualHardCurrency = account.info.actualHardCurrency;
    response->currentQuests = ChangedQuests(account);
    return response;
}

static Response UpgradeItemForAd(CAccount& account, const CHitUseItemUpgradeAdRequest& request, SHitContext& context) {
    STransportItem* own = account.FindItem(request.itemId);
    // UseAd comes last because it consumes a use: an unknown item or one at its highest level must
    // not cost the player an ad.
    if (!own || own->level >= CConfigGameValues::items().GetMaxLevelItem(own->id) ||
        !account.UseAd(EAdType::ItemUpgrade, context.now))
        return Refuse();
    auto response = std::make_unique<CHitUseItemUpgradeAdResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    // The ad pays either silver or one part towards the next level. The level itself doesn't
    // change here.
    if (request.isCurrencyRequest)
        account.Change(ECurrencyType::Silver,
                       CAccountRules::GetSilverForUpgradeAd(account.info.playerProgress.maxSeenChapter),
                       Source::ItemUpgradeAd, changes);
    else
        CAccount::Add(own->partsOnCurrentLevel, 1);
    Count(account, EQuestId::RewardedVideosSeen);
    response->item = *own;
    response->actualSoftCurrency = account.info.actualSoftCurrency;
    response->currentQuests = ChangedQuests(account);
    return response;
}

static Response UpgradeChampion(CAccount& account, const CUpgradeChampionRequest& request, SHitContext&) {
    const int cap = std::min(CAccountRules::highestChampionLevel, account.info.level); // counted from 1
    STransportChampion* own = account.FindChampion(request.id);
    // The stored level counts from 0 and the cap from 1, hence the + 1. With a cap of 12 and a
    // stored level of 9, which is the tenth, two more levels are allowed.
    if (!own || request.levelsCount < 1 || request.levelsCount > cap - (own->level + 1))
        return Refuse();
    auto response = std::make_unique<CUpgradeChampionResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    for (int i = 0; i < request.levelsCount; i++) {
        const auto& price = CConfigGameValues::champions().GetUpgradeConst(own->id, own->level + 1);
        // Holy water is already taken when the silver turns out to be short. As in UpgradeItem,
        // the refusal keeps this half payment out of the stored account.
        if (!account.Pay(ECurrencyType::HolyWater, price.holyWaterPrice, Source::UpgradeChampions, changes) ||
            !account.Pay(ECurrencyType::Silver, price.softCurrencyPrice, Source::UpgradeChampions, changes))
            return Refuse();
        own->level++;
    }
    Count(account, EQuestId::UpgradeHeroes, request.levelsCount);
    response->newData = *own;
    response->quests = ChangedQuests(account);
    response->softCurrency = account.info.actualSoftCurrency;
    response->holyWater = account.info.holyWater;
    return response;
}

// --- Skills and perks ------------------------------------------------------------------------------------------------

static void LearnSkill(CAccount& account, ESkillId id, CTransportAnalyticsData& changes) {
    // Learns one level of one skill, or returns without a change if a condition fails. The caller
    // isn't told; it sees the result in the account's skills.
    const auto& skills = CConfigGameValues::skills();
    CTransportUserInfo& info = account.info;
    const int level = account.GetSkillLevel(id); // zero-based index of the next level
    // Has must come first, because the next condition looks the id up in the table.
    if (!skills.allSkills.Has(id) || info.level < skills[id].minimumLevel ||
        level > skills.GetMaxLevelByPlayerLevel(info.level))
        return;
    const bool isTutorial = info.tutorialState == ETutorialState::MenuEquipPhaseCompleted;
    const auto& price = skills.GetSkillPrice(level);
    // The tutorial waives the silver, but the skill points are still needed and taken.
    const int silver = isTutorial ? 0 : price.softCurrencyCost;
    // Both balances are checked before either is touched, so a skill is never half paid.
    if (info.actualSoftCurrency < silver || info.freeSkillPoints < price.skillPointsCost)
        return;
    account.Change(ECurrencyType::Silver, -silver, Source::Skills, changes);
    info.freeSkillPoints -= price.skillPointsCost;
    // Stored levels count from 0: the first purchase adds an entry with level 0, and the next one
    // sets that entry to 1.
    if (level == 0)
        info.skills.push_back({id, 0});
    else
        std::ranges::find(info.skills, id, &STransportSkill::id)->level = level;
    if (isTutorial)
        account.Advance(ETutorialState::MenuSkillPhaseCompleted);
}

static void LearnPerk(CAccount& account, EPerkId id) {
    const auto* perk = CConfigGameValues::perks().allPerks.Find(id);
    CTransportUserInfo& info = account.info;
    // HasPerk also covers an id that is listed twice in one request: the second one costs nothing.
    if (!perk || account.HasPerk(id) || info.level < perk->MinimumPlayerLevel || info.freePerkPoints < perk->Price)
        return;
    info.freePerkPoints -= perk->Price;
    info.perks.push_back({id});
    if (info.tutorialState == ETutorialState::MenuSkillPhaseCompleted)
        account.Advance(ETutorialState::MenuPerkPhaseCompleted);
}

static Response BuySkillsAndPerks(CAccount& account, const CBuySkillsAndPerskRequest& request, SHitContext&) {
    auto response = std::make_unique<CBuySkillsAndPerskResponse>();
    response->analyticsData.emplace();
    // Skills come before perks, because LearnPerk advances the tutorial only from the state that
    // LearnSkill sets. One request can thus complete both phases.
    for (ESkillId skill : request.skills)
        LearnSkill(account, skill, *response->analyticsData);
    for (EPerkId perk : request.perks)
        LearnPerk(account, perk);
    response->skills = account.info.skills;
    response->perks = account.info.perks;
    response->actualSoftCrrency = account.info.actualSoftCurrency;
    // The perk EnergySpeedBoost changes the refill interval, which counts from this time.
    response->lastEnergyTickTime = account.info.lastEnergyTickTime;
    return response;
}

SERVES(UpdateInventorySlots, UpgradeItem, UpgradeItemForAd, UpgradeChampion, BuySkillsAndPerks)
