#include "menus/guidance/CGoToController.h"
#include "data/ids/EQuestId.h"
#include "platform/core/Log.h"
#include <algorithm>

DESCRIBE(CGoToController, CGoToControllerBase)
END

namespace {
using Guide = CGoToController;
using Way = bool (*)(Guide&);
using enum Guide::ERewardsToHighlight;

template <auto Walk, auto... With> bool To(Guide& guide) { return (guide.*Walk)(With...); }

constexpr Way battle = To<&Guide::BattleButton>;
constexpr Way crate = To<&Guide::ScrapCrate>;
constexpr Way shopCrates = To<&Guide::ShopCratesAndTreasureJourney>;
template <EQuestType type> constexpr Way claimable = To<&Guide::ClaimableQuest, type>;
template <EQuestType type> constexpr Way allOf = To<&Guide::AllQuests, type>;

// The destinations for a quest, tried in order until one is available. All quests that aren't listed lead to the battle
// button.
struct SWays {
    EQuestId quest;
    std::vector<Way> ways;
};
const std::vector<SWays>& Ways() {
    using enum EQuestId;
    static const std::vector<SWays> all{
        {OpenChests,
         {crate, To<&Guide::ChapterRewards, OnlyCrates>, To<&Guide::HeroChapterRewards, OnlyCrates>,
          To<&Guide::LevelRewards, OnlyCrates>, shopCrates}},
        {ClaimItems,
         {To<&Guide::ChapterRewards, OnlyClaimable>, To<&Guide::HeroChapterRewards, OnlyClaimable>,
          To<&Guide::LevelRewards, OnlyClaimable>, crate, To<&Guide::DailyDeal, Guide::EDailyDealToHighlight::All>,
          shopCrates}},
        {UpgradeItems, {To<&Guide::UpgradeItemButton>}},
        {UpgradeHeroes,
         {To<&Guide::HeroUpgrade, true, false>, To<&Guide::HeroUpgrade, false, false>,
          To<&Guide::HeroUpgrade, true, true>}},
        {CompleteDailyQuests, {claimable<EQuestType::Daily>, allOf<EQuestType::Daily>}},
        {CompleteAllDailyQuests, {claimable<EQuestType::Daily>, allOf<EQuestType::Daily>}},
        {CompleteWeeklyQuests, {claimable<EQuestType::Weekly>, allOf<EQuestType::Weekly>}},
        {CompleteAllWeeklyQuests, {claimable<EQuestType::Weekly>, allOf<EQuestType::Weekly>}},
        {CompleteMonthlyQuests, {claimable<EQuestType::Monthly>, allOf<EQuestType::Monthly>}},
        {PlayHeroBattle, {To<&Guide::HeroBattleButton>}},
        {WinArenaEvent, {To<&Guide::ArenaBattleButtons>, To<&Guide::ArenaTimer>}},
        {RewardedVideosSeen,
         {To<&Guide::DailyDeal, Guide::EDailyDealToHighlight::ForAd>, To<&Guide::TreasureJourneyAd>,
          To<&Guide::BattlePassAd>, To<&Guide::DoublableQuestAd>, To<&Guide::LuckyWheelAd>, To<&Guide::BoosterAd>,
          To<&Guide::ShopEnergyAd>, battle}},
    };
    return all;
}
} // namespace

void CGoToController::GoToQuest(int questId) {
    if (IsWalking() || questId == static_cast<int>(EQuestId::None) || !EnumOf<EQuestId>().HasName(questId))
        return;
    SequenceStarted();
    const auto known = std::ranges::find(Ways(), static_cast<EQuestId>(questId), &SWays::quest);
    bool leads = false;
    try {
        leads = known == Ways().end() ? battle(*this)
                                      : std::ranges::any_of(known->ways, [this](Way way) { return way(*this); });
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    if (!leads)
        SequenceFinished();
}
