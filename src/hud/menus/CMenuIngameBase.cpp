#include "hud/menus/CMenuIngameBase.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerTracker.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

// Ignore presses until the menu can be read: the player taps all the time while steering.
void CMenuIngameBase::MenuOpenStart() {
    SetPressable(false);
    CMenuBase::MenuOpenStart();
    if (PausesRun())
        CBaseGame::Instance()->TimeHandler().AddBlocker(time);
}
void CMenuIngameBase::MenuOpenEnd() {
    StartRoutine(DoEnableButtons());
    CMenuBase::MenuOpenEnd();
}
// Enables the buttons, immediately if the player isn't tapping.
Routine CMenuIngameBase::DoEnableButtons() {
    const float end = Time::ForegroundSinceStart() + PointerTracker::tapSeriesLimit;
    while (Time::ForegroundSinceStart() <
           std::min(PointerTracker::LastPressTime() + PointerTracker::tapSeriesPause, end))
        co_await NextFrame();
    if (MenuState() == EMenuState::Opened)
        SetPressable(true);
}
void CMenuIngameBase::SetPressable(bool state) {
    if (auto* group = Get<CanvasGroup>())
        group->SetInteractable(state);
}

// The tooltip belongs to the menu.
void CMenuIngameBase::MenuCloseStart() {
    SetPressable(false);
    CMenuBase::MenuCloseStart();
    BattleHost().HideTooltip();
    if (auto dismiss = std::exchange(onDismish, nullptr))
        dismiss();
    if (PlaysCloseSound())
        CSoundEngine::PlaySound(UiSounds::menuCloses, &GetObject());
}
void CMenuIngameBase::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    Unpause();
}
