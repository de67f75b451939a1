/*
 * Ties a menu of the run to the pause: time is blocked when opening starts and released when
 * closing ends, so the run also waits for the closing animation. Buttons become pressable only
 * after the player's taps have ceased.
 */
#include "hud/menus/CMenuIngameBase.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerTracker.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

void CMenuIngameBase::MenuOpenStart() {
    CMenuBase::MenuOpenStart();
    if (PausesRun())
        CBaseGame::Instance()->TimeHandler().AddBlocker(time);
}

// The player taps all the time while steering: enable the buttons after a pause, or immediately if there were no taps.
void CMenuIngameBase::SetPressable(bool state) {
    if (state)
        StartRoutine(DoEnableButtons());
    else
        CMenuBase::SetPressable(false);
}
Routine CMenuIngameBase::DoEnableButtons() {
    const double end = Time::ForegroundSinceStart() + PointerTracker::tapSeriesLimit;
    // Each new press moves the moment back, but `end` limits the wait, so someone who keeps
    // tapping still gets the buttons.
    while (Time::ForegroundSinceStart() <
           std::min(PointerTracker::LastPressTime() + PointerTracker::tapSeriesPause, end))
        co_await NextFrame();
    // The menu may have begun to close during the wait; its buttons must then stay disabled.
    if (MenuState() == EMenuState::Opened)
        CMenuBase::SetPressable(true);
}

// The tooltip belongs to the menu.
void CMenuIngameBase::MenuCloseStart() {
    CMenuBase::MenuCloseStart();
    BattleHost().HideTooltip();
    // The callback is cleared before the call, so closing again from within it can't run it twice.
    if (auto dismiss = std::exchange(onDismish, nullptr))
        dismiss();
    if (PlaysCloseSound())
        CSoundEngine::PlaySound(UiSounds::menuCloses, &GetObject());
}
void CMenuIngameBase::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    Unpause();
}
