#include "hud/menus/CMenuIngameBase.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/PointerTracker.h"
#include "platform/scene/Time.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

// Who steers taps all the time: what he presses before he can read it, he didn't mean.
void CMenuIngameBase::MenuOpenStart() {
    SetPressable(false);
    CMenuBase::MenuOpenStart();
}
void CMenuIngameBase::MenuOpenEnd() {
    StartRoutine(DoWake());
    CMenuBase::MenuOpenEnd();
}
// At once for a calm hand.
Routine CMenuIngameBase::DoWake() {
    const float end = Time::RealSinceStart() + PointerTracker::awake;
    while (Time::RealSinceStart() < std::min(PointerTracker::LastPress() + PointerTracker::calm, end))
        co_await NextFrame();
    if (MenuState() == EMenuState::Opened)
        SetPressable(true);
}
void CMenuIngameBase::SetPressable(bool state) {
    if (auto* group = Get<CanvasGroup>())
        group->SetInteractable(state);
}

// A bubble goes with what it explains.
void CMenuIngameBase::MenuCloseStart() {
    SetPressable(false);
    CMenuBase::MenuCloseStart();
    BattleHost().HideTooltip();
}

void CMenuIngameBase::StopTime(bool state) {
    if (state)
        CBaseGame::Instance()->TimeHandler().AddBlocker(time);
    else
        time.Release();
}

void CMenuIngameBase::KeepDoor(bool state) {
    if (state)
        Level().AddMoveNextRoomBlocker(door);
    else
        door.Release();
}
