#include "menus/guidance/CGoToController.h"
#include "data/ids/EQuestId.h"
#include "platform/core/Log.h"
#include <algorithm>

DESCRIBE(CGoToController, CGoToControllerBase)
END

namespace {
using GoTo = CGoToController;
using Destination = bool (*)(GoTo&);
using GoTo::ERewardsToHighlight::OnlyCrates, GoTo::ERewardsToHighlight::OnlyClaimable;

template <auto Sequence, auto... Arguments> bool To(GoTo& guide) { return (guide.*Sequence)(Arguments...); }

constexpr Destination battle = To<&GoTo::BattleButton>;
constexpr Destination crate = To<&GoTo::ScrapCrate>;
constexpr Destination shopCrates = To<&GoTo::ShopCratesAndTreasureJourney>;
template <EQuestType type> constexpr Destination claimable = To<&GoTo::ClaimableQuest, type>;
template <EQuestType type> constexpr Destination allOf = To<&GoTo::AllQuests, type>;

// The destinations for a quest, tried in order until one is available. All quests that aren't listed lead to the battle
// button.
struct SQuestDestinations {
    EQuestId quest;
    std::vector<Destination> destinations;
};
const std::vector<SQuestDestinations>& Destinations() {
    using enum EQuestId;
    static const std::vector<SQuestDestinations> all{
        {OpenChests,
         {crate, To<&GoTo::ChapterRewards, OnlyCrates>, To<&GoTo::HeroChapterRewards, OnlyCrates>,
          To<&GoTo::LevelRewards, OnlyCrates>, shopCrates}},
        {ClaimItems,
         {To<&GoTo::ChapterRewards, OnlyClaimable>, To<&GoTo::HeroChapterRewards, OnlyClaimable>,
          To<&GoTo::LevelRewards, OnlyClaimable>, crate, To<&GoTo::DailyDeal, GoTo::EDailyDealToHighlight::All>,
          shopCrates}},
        {UpgradeItems, {To<&GoTo::UpgradeItemButton>}},
        {UpgradeHeroes,
         {To<&GoTo::HeroUpgrade, true, false>, To<&GoTo::HeroUpgrade, false, false>,
          To<&GoTo::HeroUpgrade, true, true>}},
        {CompleteDailyQuests, {claimable<EQuestType::Daily>, allOf<EQuestType::Daily>}},
        {CompleteAllDailyQuests, {claimable<EQuestType::Daily>, allOf<EQuestType::Daily>}},
        {CompleteWeeklyQuests, {claimable<EQuestType::Weekly>, allOf<EQuestType::Weekly>}},
        {CompleteAllWeeklyQuests, {claimable<EQuestType::Weekly>, allOf<EQuestType::Weekly>}},
        {CompleteMonthlyQuests, {claimable<EQuestType::Monthly>, allOf<EQuestType::Monthly>}},
        {PlayHeroBattle, {To<&GoTo::HeroBattleButton>}},
        {WinArenaEvent, {To<&GoTo::ArenaBattleButtons>, To<&GoTo::ArenaTimer>}},
        {RewardedVideosSeen,
         {To<&GoTo::DailyDeal, GoTo::EDailyDealToHighlight::ForAd>, To<&GoTo::TreasureJourneyAd>,
          To<&GoTo::BattlePassAd>, To<&GoTo::DoublableQuestAd>, To<&GoTo::LuckyWheelAd>, To<&GoTo::BoosterAd>,
          To<&GoTo::ShopEnergyAd>, battle}},
    };
    return all;
}
} // namespace

void CGoToController::GoToQuest(int questId) {
    if (IsRunning() || questId == static_cast<int>(EQuestId::None) || !EnumOf<EQuestId>().HasName(questId))
        return;
    SequenceStarted();
    const auto known = std::ranges::find(Destinations(), static_cast<EQuestId>(questId), &SQuestDestinations::quest);
    bool leads = false;
    try {
        leads = known == Destinations().end()
                    ? battle(*this)
                    : std::ranges::any_of(known->destinations, [this](Destination start) { return start(*this); });
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    if (!leads)
        SequenceFinished();
}
