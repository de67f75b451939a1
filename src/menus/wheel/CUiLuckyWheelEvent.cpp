/*
 * Runs the star event of the wheel: shows the collected stars against the required ones, counts
 * down to the end and lets the player claim the reward. Index, stars and end time live in the
 * account, while Set looks up requiredStars and the reward in the configuration. Init and Set both
 * finish in SetTimerOnly, which restarts the countdown and refreshes the claim state. A claim
 * subtracts the used stars once the response is there, then asks the menu for new data.
 */
#include "menus/wheel/CUiLuckyWheelEvent.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CConfigStaticRewards.h"
#include "data/CValueFormatter.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CUiLuckyWheelEvent, CExtendedBehaviour)
    FIELDS(timer, sliderText, rewardText, rewardText2, slider, notReadyRewardIcon, toClaimRewardIcon, toClaimCG,
           notReadyCG, increaseDuration, maxIncreaseDuration, increaseCurve, toClaimMarker)
    ATTRIBUTES(NEEDED(timer, sliderText, slider, toClaimRewardIcon, toClaimCG, notReadyCG))
    HANDLERS(Claim)
END

// Stored in the account, so that it outlives the menu.
static auto& Event() { return Account().luckyWheelEvent; }

void CUiLuckyWheelEvent::Init(CLuckyWheelMenu& newParentMenu) {
    parentMenu = &newParentMenu;
    if (toClaimMarker)
        toClaimMarker->Init();
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CUiLuckyWheelEvent::ShowState>(this);
    const int64_t end = Account().luckyWheelEventExpirationTime;
    if (Event().index >= 0) // shows an unclaimed reward again
        Set(Event().index, end, Event().stars, false);
    else
        SetTimerOnly(end);
}

// When Init calls this without Set, requiredStars is still -1, so nothing can be claimed yet.
void CUiLuckyWheelEvent::SetTimerOnly(int64_t end) {
    Account().luckyWheelEventExpirationTime = end;
    countdown.Start(*this, {.end = end,
                            .margin = 0,
                            .onTick =
                                [this](int64_t left) {
                                    const std::string time = CValueFormatter::FormatTime(left);
                                    timer->SetText(time);
                                    if (onTime)
                                        onTime(time);
                                },
                            .onExpired = [this] { parentMenu->RequestNextEvent(); }});
    if (end > 0 && countdown.HasEnded()) // it ended before the menu opened
        parentMenu->RequestNextEvent();
    ShowState();
}

void CUiLuckyWheelEvent::Set(int index, int64_t end, int64_t stars, bool animate) {
    const auto& event = CConfigGameValues::luckyWheel().GetEvent(index);
    // Read before the account is overwritten, because the bar rises from the old count. From 12 to
    // 20 it is animated; an equal or lower count is shown at once.
    const int64_t before = Event().stars;
    Event() = {index, stars};
    requiredStars = event.requieredStars;
    SetReward(event.reward);
    // An older rise would go on writing its own values over the new ones.
    StopRoutine(rising);
    if (animate && before < stars)
        rising = StartRoutine(AnimateSlider(static_cast<float>(before)));
    else
        ShowStars(static_cast<float>(stars));
    SetTimerOnly(end);
}

void CUiLuckyWheelEvent::ShowStars(float stars) {
    // While the bar rises, stars has a fraction: 12.7 of 20 reads 12/20, with the slider at 0.635.
    sliderText->SetText(Format("{0}/{1}", Truncate(stars), requiredStars));
    slider->SetValue(requiredStars > 0 ? stars / static_cast<float>(requiredStars) : 0);
}

Routine CUiLuckyWheelEvent::AnimateSlider(float from) {
    const float gain = static_cast<float>(Event().stars) - from;
    // With the default values, 5 new stars take 0.5 seconds, and 30 take 1 second instead of 3.
    // The lower bound keeps the division in the loop away from zero.
    const float duration = std::max(std::min(increaseDuration * gain, maxIncreaseDuration), 0.01f);
    for (float t = 0; t < 1; t += Time::RealDelta() / duration) {
        ShowStars(from + gain * increaseCurve.Evaluate(t));
        co_await NextFrame();
    }
    // The loop ends without drawing t = 1. Reading the account again also picks up a claim made
    // during the rise.
    ShowStars(static_cast<float>(Event().stars));
}

void CUiLuckyWheelEvent::SetReward(ERewardId id) {
    // Null for a reward of another class, which Claim then refuses.
    reward = dynamic_cast<const CConfigStaticRewardsBase::CRewardConstant*>(&CConfigGameValues::rewards()[id]);
    const auto shown = reward ? RewardLook::CurrencyOf(*reward) : std::nullopt;
    if (!shown)
        return;
    for (const Ref<Image>& icon : {notReadyRewardIcon, toClaimRewardIcon})
        RewardLook::ShowCurrency(*icon, shown->currency);
    for (const Ref<Text>& text : {rewardText, rewardText2})
        text->SetText(GroupDigits(shown->amount));
}

// --- Claiming --------------------------------------------------------------------------------------------------------

static CRewardClaims::SName NameOfClaim() {
    // The end time is part of the name, so a claim from an earlier event with the same index
    // doesn't block this one.
    return {CRewardClaims::EKind::WheelStars, Event().index, ToText(Account().luckyWheelEventExpirationTime)};
}

bool CUiLuckyWheelEvent::CanClaim() const {
    const CRewardClaims* claims = CRewardClaims::Current();
    // Without the first test, 0 stars would satisfy the unknown requirement of -1.
    return requiredStars >= 0 && Event().stars >= requiredStars && claims && !claims->IsUnderWay(NameOfClaim());
}

void CUiLuckyWheelEvent::ShowState() {
    const bool isReady = CanClaim();
    CExtension::SetEnableCanvas(*toClaimCG, isReady);
    CExtension::SetEnableCanvas(*notReadyCG, !isReady);
    if (toClaimMarker)
        toClaimMarker->SetValue(isReady ? 1 : 0);
    if (parentMenu)
        parentMenu->ShowState();
}

// Stores the end time instead of a flag, so a later event with a different end doesn't match it.
void CUiLuckyWheelEvent::SetEventSeen() { Account().luckyWheelEventSeen = Account().luckyWheelEventExpirationTime; }

void CUiLuckyWheelEvent::Claim() {
    if (parentMenu->IsLocked())
        return;
    if (!CanClaim() || !reward)
        return Explain("Menu.LuckyWheel.Event.NotComplete");
    // Index and required stars are captured now, since Set may replace both before the response
    // comes. The account is updated even if self is empty by then; just the request for new data
    // needs it.
    CRewardClaims::Current()->Claim<CClaimRewardForLuckyWheelEventResponse>(
        {.name = NameOfClaim(),
         .gains = CRewardClaims::GainsOf(*reward),
         .starts = CRewardClaims::From(&toClaimRewardIcon->GetTransform()),
         .source = ECurrencyModificationSource::LuckyWheelEventReward},
        [index = Event().index](auto answered, auto failed, bool) {
            Hits().ClaimLuckyWheelEvent(index, answered, failed);
        },
        [self = Ref<CUiLuckyWheelEvent>(this),
         stars = requiredStars](const CClaimRewardForLuckyWheelEventResponse& response) {
            // With 25 stars and 20 required, 5 remain.
            Event().stars -= stars; // the rest counts for the next event
            if (self)
                self->parentMenu->RequestData(true);
            return &response.reward;
        });
}
