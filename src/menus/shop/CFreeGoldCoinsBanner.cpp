/*
 * Shows a banner that opens the offer wall, in the shop or during a run. Init settles once whether
 * the player is eligible; OnParentMenuOpened combines that with the wall's availability and starts
 * or stops the tween and the bonus countdown. In the shop the marker gets a badge while an event
 * runs and on some other days, until the first press of the day, which OnButton stores in the
 * player prefs.
 */
#include "menus/shop/CFreeGoldCoinsBanner.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CSubtractiveRandom.h"
#include "engine/CPlatform.h"
#include "engine/CPlayerPrefsX.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/shop/COfferwallBonus.h"
#include "platform/ui/Button.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/COfferWall.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CFreeGoldCoinsBanner, CExtendedBehaviour)
    FIELDS(buttonTweener, bonus, marker)
    ATTRIBUTES(NEEDED(buttonTweener, bonus, marker))
END

namespace {
constexpr std::string_view lastPress = "OfferwallMarkerSeen"; // in ticks of 100 ns since the year 1
constexpr int64_t ticksInSecond = 10'000'000, secondsInDay = 24 * 60 * 60, epoch = 62'135'596'800;

// Unix time 0 gives 621,355,968,000,000,000 ticks, which DayOf turns into day 719,162.
int64_t Ticks() { return (ServerNow() + epoch) * ticksInSecond; }
// Rounds down, so the day changes at midnight of the server clock: Unix second 86,399 is still day
// 719,162, and 86,400 is day 719,163.
int64_t DayOf(int64_t ticks) { return ticks / ticksInSecond / secondsInDay; }
bool WasSeenToday() {
    const int64_t seen = CPlayerPrefsX::GetLong(lastPress, -1);
    return seen >= 0 && DayOf(seen) == DayOf(Ticks());
}
} // namespace

void CFreeGoldCoinsBanner::Init(bool newIsIngame) {
    isIngame = newIsIngame;
    isEligible =
        Account().GetRealLevel() >= CCloudServices::Value(ERemoteConfigKeys::AdvertOfferwallStartLevel).IntValue &&
        !CBaseGame::Instance()->AccountMigrationExecutedInThisSession && !CPlatform::IsIosPlatform;
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind<&CFreeGoldCoinsBanner::OnButton>(this));
    if (isIngame)
        marker->GetObject().SetActive(false);
    else
        marker->Init(EMarkerStaticId::ShopMainButton);
    // Sets visibility and badge now, but keeps the tween and the countdown off until the menu
    // opens.
    OnParentMenuOpened(false);
}

bool CFreeGoldCoinsBanner::IsMarkerDay(int64_t day) {
    // The day is the seed, so the answer stays the same however often SetMarker asks.
    return CSubtractiveRandom(static_cast<int32_t>(day)).Sample() < 0.33;
}

void CFreeGoldCoinsBanner::SetMarker() {
    if (isIngame)
        return;
    const bool hasBadge = GetObject().IsActive() && !WasSeenToday() &&
                          (CBaseGame::Instance()->OfferWall().EventIsActive() || IsMarkerDay(DayOf(Ticks())));
    marker->SetValue(hasBadge ? 1 : 0);
}

void CFreeGoldCoinsBanner::OnParentMenuOpened(bool state) {
    GetObject().SetActive(isEligible && CBaseGame::Instance()->OfferWall().IsAvailable());
    // After SetActive, since the badge needs an active banner.
    SetMarker();
    const bool isShown = state && GetObject().IsActive();
    buttonTweener->SetTweening(isShown);
    if (isShown)
        bonus->SetBonusVisual();
    else
        bonus->StopCountdown();
}

void CFreeGoldCoinsBanner::OnButton() {
    COfferWall& offers = CBaseGame::Instance()->OfferWall();
    if (offers.IsAvailable()) {
        CAnalytics::OpenOfferwall(EOfferwallSource::Shop);
        offers.ShowOfferwall();
    } else {
        Explain("Menu.Shop.Offerwall.Popup.NotAvailable");
    }
    // A press counts even if the wall wasn't available. Stored before SetMarker, which then clears
    // the badge.
    if (!WasSeenToday())
        CPlayerPrefsX::SetLong(lastPress, Ticks());
    SetMarker();
}
