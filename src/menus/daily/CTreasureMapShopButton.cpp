/*
 * Runs the shop's button that opens the journey. Refresh sets its animation, markers and overlay
 * from NextStep() and the countdown, and is called when the claims change, when the parent menu
 * opens or closes, and on expiry. The countdown ends with the daily deals.
 */
#include "menus/daily/CTreasureMapShopButton.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticTreasureJourney.h"
#include "data/CValueFormatter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/daily/CJourneyToTreasureMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CTreasureMapShopButton, CExtendedBehaviour)
    FIELDS(buttonVisualTweener, freeMarker, remainingMarker, overlay, finishedText)
    ATTRIBUTES(NEEDED(buttonVisualTweener, freeMarker, remainingMarker, overlay, finishedText))
END

static int Steps() { return CConfigGameValues::treasureJourney().RewardsCount(); }

// With 9 steps before the treasure, 9 means that the treasure is still open and 10 that it is
// claimed too.
bool CTreasureMapShopButton::IsFinished() { return CJourneyToTreasureMenu::NextStep() > Steps(); }

void CTreasureMapShopButton::Init() {
    CMainMenu& menu = *CMainMenu::Instance();
    CButtonDebugger::OnClickAddListener(
        CachedButton(), Bind(this, [&menu] { menu.MainTabs()->Open(CMainTabs::EPage::TreasureJourney); }));
    overlay->Init([this] { return countdown.IsOver(); }, [this] { return countdown.HasEnded(); }, nullptr, "",
                  [this] { return IsFinished() && !countdown.IsOver(); });
    freeMarker->Init(EMarkerStaticId::ShopMainButton);
    remainingMarker->Init();
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CTreasureMapShopButton::Refresh>(this);
    inited = true;
    Refresh();
}

void CTreasureMapShopButton::OnParentMenuOpen(bool state) {
    // May be called before Init: Refresh then does nothing, but the state is kept for the Refresh
    // at the end of Init.
    parentMenuOpened = state;
    Refresh();
}

void CTreasureMapShopButton::Refresh() {
    if (!inited)
        return;
    // Stops as soon as only the treasure is left.
    buttonVisualTweener->SetTweening(parentMenuOpened && CJourneyToTreasureMenu::NextStep() < Steps());
    StartCountdown();
    SetMarkers();
    overlay->Refresh();
}

void CTreasureMapShopButton::StartCountdown() {
    const int64_t end = Account().dailyDeals.ValidUntil;
    // Refresh runs often, but the countdown is restarted only for a new end. This also keeps
    // expiry from looping, since onExpired calls Refresh, which would start the same expired
    // countdown again.
    if (dealsEnd == end)
        return;
    dealsEnd = end;
    countdown.Start(*this, {.end = end,
                            .onTick =
                                [this](int64_t left) {
                                    // The text is needed only while the menu is open and
                                    // everything is claimed, so other ticks skip the formatting.
                                    if (parentMenuOpened && IsFinished() && !countdown.IsOver())
                                        finishedText->SetText(
                                            CTranslation::Instance()->GetText("Menu.TreasureJourney.NewRewardsIn",
                                                                              CValueFormatter::FormatTime(left, true)));
                                },
                            .onExpired = [this] { Refresh(); }});
}

void CTreasureMapShopButton::SetMarkers() {
    const int next = CJourneyToTreasureMenu::NextStep();
    // The treasure doesn't count as free here, even if its record says so, because next must be
    // below Steps().
    const bool isOver = countdown.IsOver(), isFree = next < Steps() && CJourneyToTreasureMenu::StepAt(next).IsFree;
    freeMarker->SetValue(!isOver && isFree ? 1 : 0);
    // Counts the treasure as well: with 9 steps and 3 as the next, 9 + 1 - 3 = 7 remain, and 0
    // when all is claimed. At most one of the two markers shows a value.
    remainingMarker->SetValue(isOver || isFree ? 0 : Steps() + 1 - next);
}
