#include "menus/guidance/CGoToController.h"
#include "data/ids/EQuestId.h"
#include "platform/core/Log.h"
#include <algorithm>

DESCRIBE(CGoToController, CGoToControllerBase)
END

namespace {
using Guide = CGoToController;
using Destination = bool (*)(Guide&);
using enum Guide::ERewardsToHighlight;

template <auto Sequence, auto... Arguments> bool To(Guide& guide) { return (guide.*Sequence)(Arguments...); }

constexpr Destination battle = To<&Guide::BattleButton>;
constexpr Destination crate = To<&Guide::ScrapCrate>;
constexpr Destination shopCrates = To<&Guide::ShopCratesAndTreasureJourney>;
template <EQuestType type> constexpr Destination claimable = To<&Guide::ClaimableQuest, type>;
template <EQuestType type> constexpr Destination allOf = To<&Guide::AllQuests, type>;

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
