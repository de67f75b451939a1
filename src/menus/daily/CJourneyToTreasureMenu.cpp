/*
 * Runs the journey map, on which steps are claimed one after another. Progress isn't stored here:
 * NextStep() derives it from the account and the claims under way, and the steps and the shop
 * button ask the same function. Refresh carries it to the steps, the figure, the timer and the
 * overlay. A press on a step comes back through OnClickReward, which starts a claim; the change of
 * the claims then triggers the next Refresh.
 */
#include "menus/daily/CJourneyToTreasureMenu.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticTreasureJourney.h"
#include "data/CValueFormatter.h"
#include "data/RewardVisuals.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/daily/CTreasureMapReward.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include <algorithm>
#include <utility>

DESCRIBE(CJourneyToTreasureMenu, CPageOverMap<CVandTabContent>)
    FIELDS(timerText, expirationOverlay, items, standardBg, nicerBg, figure)
    ATTRIBUTES(NEEDED(timerText, expirationOverlay, figure))
    HANDLERS(Exit)
END

namespace {
const CConfigStaticTreasureJourneyBase& Table() { return CConfigGameValues::treasureJourney(); }
// Claiming and NextStep() must use the same name, or a pending step wouldn't be recognized.
CRewardClaims::SName NameOf(int step) { return {CRewardClaims::EKind::JourneyStep, step}; }
} // namespace

int CJourneyToTreasureMenu::ABTestValue() {
    return CCloudServices::Value(ERemoteConfigKeys::AbtestTreasureJourney).IntValue;
}

int CJourneyToTreasureMenu::NextStep() {
    const CLocalInfoTreasureJourney& journey = Account().treasureJourney;
    // The flag tells an open treasure from a claimed one. With a RewardsCount() of 9, a
    // CurrentIndex of 9 gives 9 while the treasure is open and 10 once it is claimed.
    int next = journey.CurrentIndex + (journey.FinalRewardClaimed ? 1 : 0);
    // Passes over pending claims: from 3, with 3 and 4 under way, the next step is 5.
    while (CRewardClaims::IsUnderWay(NameOf(next)))
        next++;
    return next;
}

const CJourneyToTreasureMenu::Step& CJourneyToTreasureMenu::StepAt(int index) {
    // Any index from RewardsCount() on yields the treasure, as does a step without a record, so
    // callers get a valid step even when everything is claimed.
    const Step* step = index < Table().RewardsCount() ? Table().GetRewardAt(index) : nullptr;
    return step ? *step : Table().GetFinalReward();
}

void CJourneyToTreasureMenu::Init(CVandTabsMenu* menu, int index) {
    // Each step needs its index and this menu before the first Refresh calls its Set().
    for (size_t i = 0; i < items.size(); i++)
        items[i]->Init(static_cast<int>(i), *this);
    // Only 0 selects the nicer background; every other value shows the standard one.
    const bool useNicerBg = ABTestValue() == 0;
    for (const Ref<CanvasGroup>& background : standardBg)
        CExtension::SetEnableCanvas(*background, !useNicerBg);
    for (const Ref<CanvasGroup>& background : nicerBg)
        CExtension::SetEnableCanvas(*background, useNicerBg);
    expirationOverlay->Init([this] { return countdown.IsOver(); }, [this] { return countdown.HasEnded(); });
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CJourneyToTreasureMenu::Refresh>(this);
    Account().OnServerRefresh += Bind<&CJourneyToTreasureMenu::Refresh>(this);
    Refresh();
    CPageOverMap::Init(menu, index);
}

void CJourneyToTreasureMenu::Open() {
    CPageOverMap::Open();
    Refresh();
}

void CJourneyToTreasureMenu::Refresh() {
    for (const Ref<CTreasureMapReward>& item : items)
        item->Set();
    // When everything is claimed, NextStep() lies one past the last item: with 10 items, 10
    // becomes 9 and the figure stays at the treasure. There must be at least one item.
    MoveFigure(std::clamp(NextStep(), 0, static_cast<int>(items.size()) - 1));
    SetTimer();
    expirationOverlay->Refresh();
}

void CJourneyToTreasureMenu::MoveFigure(int step) {
    constexpr float walkTime = 0.4f;
    const Vec3 position = items[static_cast<size_t>(step)]->GetTransform().LocalPosition();
    const int before = std::exchange(figureStep, step);
    // A Refresh during the walk must not disturb it. Without this return the walk would be killed
    // and the figure would jump to its goal, since before == step leads to the last branch.
    if (before == step && walk.IsRunning())
        return;
    walk.Kill();
    // The figure walks only forward and only on an open page. In other cases, such as a return to
    // the first step after a renewal, it is placed directly.
    if (IsOpened() && before < step)
        walk = Tweens::Move(figure.Get(), position, walkTime).Ease(EaseKind::InOutSine).RealTime();
    else
        figure->SetLocalPosition(position);
}

RectTransform& CJourneyToTreasureMenu::FinalRewardTransform() const { return *items.back()->CachedRectTransform(); }

void CJourneyToTreasureMenu::SetTimer() {
    // The end is taken from the daily deals, so their renewal also moves the end of the journey.
    countdown.Start(*this, {.end = Account().dailyDeals.ValidUntil,
                            .onTick =
                                [this](int64_t left) {
                                    timerText->SetText(CTranslation::Instance()->GetText(
                                        "Menu.TreasureJourney.ExpiresIn", CValueFormatter::FormatTime(left, true)));
                                },
                            .onExpired = [this] { Refresh(); }});
}

// Only the next step can be claimed, the treasure after all others.
void CJourneyToTreasureMenu::OnClickReward(int index) {
    using enum ECurrencyModificationSource;
    CRewardClaims* claims = CRewardClaims::Current();
    // NextStep() has already moved past pending claims, so a second press on the same step ends
    // here. So does a press after the time has run out.
    if (!claims || index != NextStep() || countdown.IsOver())
        return;
    const Step& step = StepAt(index);
    // RewardsCount() leaves out the treasure: if it is 9, the steps are 0 to 8 and index 9 is the
    // treasure.
    const bool isLast = index >= Table().RewardsCount();
    const auto& reward = CConfigGameValues::rewards()[step.RewardId];
    // Only a constant reward has gains that are known beforehand. For others the claim starts with
    // empty gains.
    const auto* pack = dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(&reward);
    claims->Claim<CClaimTreasureJourneyResponse>(
        {.name = NameOf(index),
         .gains = pack ? CRewardClaims::GainsOf(*pack) : CTransportRewardData{},
         .starts = CRewardClaims::From(&items[static_cast<size_t>(index)]->ParticleStart()),
         .source = TreasureJourneyCoinsReward,
         .bringsCrate = IsCrate(reward.rewardVisual),
         .cratePlacement = "TreasureJourney",
         .crateSource = TreasureJourneyCrateReward,
         .ad = step.IsFree ? EAdSources::None : EAdSources::TreasureJourney,
         .adWatched = [index] { CAnalytics::FinishRewardedVideoTreasureJourney(index); }},
        [index, isLast, isFree = step.IsFree](auto answered, auto failed, bool lock) {
            // The request counts steps from 1, so index 0 is sent as 1.
            Hits().ClaimTreasureJourney(index + 1, isLast, isFree, answered, failed, lock);
        },
        [](const CClaimTreasureJourneyResponse& response) {
            // Stores the progress and the quests before the reward is handed back. The pointer
            // leads into the response, so it must not outlive it.
            Account().treasureJourney.Replace(response.NewData);
            Account().quests.Update(response.Quests);
            return &response.Reward;
        });
}
