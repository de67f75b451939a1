#include "battle/input/CInputController.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "battle/input/CVirtualJoystick.h"
#include "hud/CUiSuperItem.h"
#include "platform/device/Input.h"

DESCRIBE(CInputController, CExtendedBehaviour)
    ORDER(-100) // before everything that reads keys
    FIELDS(isActive)
END

void CInputController::Reset() { CInput::SetAxisValue(EInputAxis::Move, {}); }

void CInputController::OnUpdate() {
    if (!isActive)
        return;
    const CGameController* game = CGameController::IsNull() ? nullptr : &Game();
    CVirtualJoystick* stick = game ? game->MovementJoystick() : nullptr;
    const bool isSteered = CInput::IsMobile() && stick && stick->IsTouched();
    const Vec2 keys{Input::Axis(HORIZONTAL), Input::Axis(VERTICAL)};
    // A click doesn't stop a hero who is steered by keys.
    CInput::SetAxisValue(EInputAxis::Move, isSteered && keys == Vec2() ? stick->InputVector : keys);
    const CUiSuperItem* item = game ? game->SuperItemUi() : nullptr;
    if (Input::Pressed(Key::R) && (!item || item->CanBePressed())) // disabled together with the button
        CInput::SetKeyDown(EInputKey::UseSuperItem);
    // Not while a menu pauses the game.
    if (Input::Pressed(Key::E) && !(game && CBaseGame::Instance()->TimeHandler().IsBlocked()))
        CInput::SetKeyDown(EInputKey::Reload);
}
