/*
 * Searches the account and the game's configuration for something worth leading the player to: a
 * reward, an upgrade, a deal or an ad. The functions keep no state between calls, so an answer
 * holds only for the moment it is given. Finding nothing is a normal result, expressed as an empty
 * optional, text or list, or as None, and the callers then start no sequence. Where several
 * candidates match, the order of the search or a rank decides. Deals and JourneyForAd also depend
 * on the server's time.
 */
#include "menus/guidance/GuidanceRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticTreasureJourney.h"
#include "data/ids/EItemId.h"
#include "menus/champions/ChampionRules.h"
#include "menus/map/MapRules.h"
#include <algorithm>

using Quest = CLocalInfoQuests::CLocalInfoQuest;

// --- Unclaimed rewards -----------------------------------------------------------------------------------------------

bool GuidanceRules::IsScrapCrateFull() {
    // Having exactly the cost is enough. The cost is that of the highest chapter reached, so the
    // same amount of scrap may stop being enough after progress.
    return Account().scrap >= CConfigGameValues::rewards().GetLootCrateScrapCost(Account().MaxReachedChapter());
}

std::optional<GuidanceRules::SMilestone> GuidanceRules::ChapterReward(bool inHeroMode, bool onlyCrates) {
    // Both searches return a negative number for "nothing", while 0 is a valid level; hence the
    // test for >= 0 below. The first chapter in configured order wins.
    const auto find = inHeroMode ? &MapRules::UnclaimedHeroLevel : &MapRules::UnclaimedRoom;
    for (const auto* chapter : CConfigGameValues::chapters().orderedChapters)
        if (const int level = find(chapter->id, onlyCrates); level >= 0)
            return SMilestone{chapter->id, level};
    return std::nullopt;
}

std::optional<int> GuidanceRules::LevelReward(bool onlyCrates) {
    // The player's own level is included: at level 5, levels 0 to 5 are checked and the lowest
    // match is returned. Levels without a reward are skipped.
    for (int level = 0; level <= Account().playerLevel; level++) {
        const auto* reward = CConfigGameValues::rewards().GetRewardForPlayerLevel(level);
        if (reward && !Account().HasClaimedReward(reward->key) &&
            (!onlyCrates || reward->value.crate != ERewardId::None))
            return level;
    }
    return std::nullopt;
}

static bool CanClaim(const Quest& quest) {
    return !quest.Claimed && quest.ProgressPoints >= quest.TargetProgressPoints;
}

std::string GuidanceRules::ClaimableQuest(EQuestType type) {
    std::string found;
    // The loop doesn't stop at a match, so the last claimable quest in the container's order is
    // returned.
    for (const auto& [guid, quest] : Account().quests.quests)
        if (quest.Type == type && CanClaim(quest))
            found = guid;
    return found;
}

// --- Possible upgrades -----------------------------------------------------------------------------------------------

EItemId GuidanceRules::ItemToUpgrade() {
    // An equipped item ranks above any other: equipped armour (4) beats a spare weapon (3). An
    // item without configuration gets 1 unless it is equipped.
    const auto rankOf = [](EItemId id) {
        const auto* data = CConfigGameValues::items()[id];
        const EItemType type = data ? data->type : EItemType::None;
        return Account().loadout.IsItemEquipped(id) ? 4
               : type == EItemType::Weapon          ? 3
               : type == EItemType::Armor           ? 2
                                                    : 1;
    };
    EItemId best = EItemId::None;
    // The comparison is strict, so among items of equal rank the first one stays.
    for (const auto& [id, item] : Account().items.items)
        if (item.ReadyToUpgrade() && (best == EItemId::None || rankOf(id) > rankOf(best)))
            best = id;
    return best;
}

EChampionId GuidanceRules::ChampionToUpgrade() {
    // Takes the first champion in the container's order that passes the check; the one in the
    // loadout gets no preference.
    for (const auto& [id, level] : Account().champs.champs)
        if (ChampionRules::CheckUpgrade(id) == ChampionRules::ERefusal::None)
            return id;
    return EChampionId::None;
}

// --- Rewards for ads -------------------------------------------------------------------------------------------------

// Only rewards of coins or energy can be doubled, no crates or boosters.
static bool CanBeDoubled(const Quest& quest) {
    const auto* data = CConfigStaticQuests::GetQuest(quest.Id, quest.Type);
    if (!data || data->reward.empty())
        return false;
    // Only the first reward of the quest decides. One of another class than CRewardConstant makes
    // the cast null and can't be doubled.
    const auto& reward = CConfigGameValues::rewards()[data->reward.front()];
    const auto* pack = dynamic_cast<const CConfigStaticRewardsBase::CRewardConstant*>(&reward);
    return pack && pack->boosters.empty() &&
           (pack->rewardVisual == ERewardVisualId::CurrencyGain || pack->rewardVisual == ERewardVisualId::EnergyGain);
}

std::string GuidanceRules::QuestToDouble() {
    // Stops at the first match, unlike ClaimableQuest, so the two may name different quests.
    for (const auto& [guid, quest] : Account().quests.quests)
        if (quest.Type == EQuestType::Daily && CanClaim(quest) && CanBeDoubled(quest))
            return guid;
    return {};
}

static bool SellsUsefulParts(const CLocalInfoDailyDeals::CLocalInfoDailyDeal& deal) {
    // One item with all its parts is enough to reject the whole deal, while an item that the
    // player doesn't own counts as useful. The test for empty is needed because none_of is true
    // for an empty list.
    return !deal.Items.empty() && std::ranges::none_of(deal.Items, [](const auto& item) {
        const auto* own = Account().items[item.Id];
        return own && own->HasAllParts();
    });
}

std::vector<std::string> GuidanceRules::Deals(bool forAd) {
    CLocalInfoDailyDeals& today = Account().dailyDeals;
    std::vector<std::string> found;
    if (today.ValidUntil < ServerNow())
        return found;
    if (forAd) {
        // Purchases 0, 1 and 2 pass, so the free deal is offered until it has been taken three
        // times.
        if (const auto* freeDeal = today.GetFreeDeal(); freeDeal && freeDeal->BoughtCount <= 2)
            found.push_back(freeDeal->Guid);
        return found;
    }
    // Slots are numbered from 1 and the list from 0, so entry 1 is checked as slot 2. A deal must
    // be unbought, useful and unlocked by the furthest chapter seen.
    for (size_t i = 1; i < today.Deals.size(); i++) // the first one is free
        if (today.Deals[i].BoughtCount == 0 && SellsUsefulParts(today.Deals[i]) &&
            CConfigGameValues::dailyDeals().GetDailyDealSlotUnlockChapter(static_cast<EDailyDealSlot>(i + 1)) <=
                Account().playerProgress.MaxSeenChapter)
            found.push_back(today.Deals[i].Guid);
    return found;
}

std::optional<GuidanceRules::SJourney> GuidanceRules::JourneyForAd() {
    constexpr int64_t margin = 120; // seconds; the journey closes before the day ends
    const CLocalInfoTreasureJourney& journey = Account().treasureJourney;
    // With an end at 1000, the journey counts as closed from 880 on.
    if (ServerNow() + margin >= Account().dailyDeals.ValidUntil)
        return std::nullopt;
    const auto steps = CConfigGameValues::treasureJourney().GetRewards();
    // A negative index starts at 0. Free steps are passed over: from index 2, with step 2 free and
    // step 3 not, the result is 3.
    for (int i = std::max(journey.CurrentIndex, 0); i < static_cast<int>(steps.size()); i++)
        if (!steps[static_cast<size_t>(i)].IsFree)
            return SJourney{i};
    // An SJourney without a step differs from an empty optional: the first means that the final
    // treasure is left, the second that nothing is.
    return journey.FinalRewardClaimed ? std::nullopt : std::optional(SJourney{});
}

std::optional<int> GuidanceRules::TierToDouble(int passId, const std::function<bool(int)>& isClaimed) {
    const auto* pass = CConfigGameValues::battlePass().GetConfig(passId);
    if (!pass || Account().playerProgress.MaxSeenChapter < EChapterId::Chapter2)
        return std::nullopt;
    // The limit keeps the index inside freeRewards: tier 12 with 10 rewards checks 0 to 9. Tier 3
    // checks 0 to 2, so the reached tier acts as a count.
    const int reached =
        std::min(CAccountRules::GetPassTier(Account().battlePass.Kills), static_cast<int>(pass->freeRewards.size()));
    for (int i = 0; i < reached; i++)
        if (pass->freeRewards[static_cast<size_t>(i)].canBeDoubled && !isClaimed(i))
            return i;
    return std::nullopt;
}

EBoosterId GuidanceRules::BoosterForAd() {
    // The order is the priority. A booster that the account has no entry for counts as inactive
    // and is returned.
    for (EBoosterId id : {EBoosterId::ScrapSmall, EBoosterId::XpSmall, EBoosterId::SilverCoinsSmall})
        if (const auto* own = Account().boosters[id]; !own || !own->IsActivated())
            return id;
    return EBoosterId::None;
}

bool GuidanceRules::HasEnergyForAd() {
    return Account().remainingAds[EAdType::FreeEnergy].UsesRemaining != 0 &&
           Account().Energy() != CConfigStaticBasicValues::maxEnergy;
}
