/*
 * Fades an overlay in and out around a wait for the server, and turns an icon on it meanwhile.
 * SetActive replaces the running fade routine with the opposite one, so the two never change the
 * alpha at the same time. The object is inactive while the overlay is hidden: it is activated
 * before the fade-in starts, and the fade-out deactivates it as its last step.
 */
#include "app/menus/CUiServerWaitingScreen.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "services/CAnalytics.h"
#include "ui/widgets/UICFullscreenBlend.h"

DESCRIBE(CUiServerWaitingScreen, CExtendedBehaviour)
    FIELDS(overlayCanvasGroup, ammoIcon)
    ATTRIBUTES(NEEDED(overlayCanvasGroup, ammoIcon))
END

constexpr float showDelay = 0.6f, risePerFrame = 0.1f, fallPerFrame = 0.3f;
constexpr float degreesPerSecond = -55;

void CUiServerWaitingScreen::OnCreate() {
    overlayCanvasGroup->SetAlpha(0);
    GetObject().SetActive(false);
}

void CUiServerWaitingScreen::OnUpdate() { ammoIcon->Turn({0, 0, degreesPerSecond * Time::RealDelta()}, Space::Own); }

void CUiServerWaitingScreen::SetActive(bool state) {
    // A repeated call with the same state must not restart the fade or its delay.
    if (state == isActive)
        return;
    if (state)
        GetObject().SetActive(true);
    StopRoutine(currentFadeRoutine);
    isActive = state;
    currentFadeRoutine = StartRoutine(state ? BlendIn() : BlendOut());
}

Routine CUiServerWaitingScreen::BlendIn() {
    overlayCanvasGroup->SetEnabled(true);
    // If a fade-out was interrupted, the overlay is still partly visible and rises again without
    // the delay.
    if (overlayCanvasGroup->Alpha() == 0)
        co_await RealSeconds(showDelay);
    while (IMainMenu::Current() && IMainMenu::Current()->IsShowingGains()) // it would darken them
        co_await NextFrame();
    CAnalytics::ShowServerWaitingScreen();
    while (overlayCanvasGroup->Alpha() < 1) {
        overlayCanvasGroup->SetAlpha(std::min(overlayCanvasGroup->Alpha() + risePerFrame, 1.0f));
        co_await NextFrame();
    }
}

// If the response starts a crate, its cover follows: until it is dark, the page below must not become bright again.
Routine CUiServerWaitingScreen::BlendOut() {
    const UICFullscreenBlend* cover = CBaseGame::Instance()->PersistentMenuManager().FullscreenBlend();
    while (overlayCanvasGroup->Alpha() > 0) {
        co_await NextFrame();
        // Without a rising cover, the alpha goes from 1 to about 0.7, 0.4 and 0.1, and then max
        // stops it at exactly 0, which ends the loop.
        if (!cover || !cover->IsRising())
            overlayCanvasGroup->SetAlpha(std::max(overlayCanvasGroup->Alpha() - fallPerFrame, 0.0f));
    }
    GetObject().SetActive(false); // also stops this routine
}
