/*
 * Attaches the water to the camera's root once, at the start, so that it follows without any work
 * per frame. Without a game or camera controller it stays where it is.
 */
#include "battle/view/CSnapWaterToCameraRoot.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/view/CCameraController.h"
#include "platform/scene/Transform.h"

DESCRIBE(CSnapWaterToCameraRoot, Component)
END

void CSnapWaterToCameraRoot::OnStart() {
    if (CGameController::IsNull() || !Game().CameraController)
        return;
    GetTransform().SetParent(Game().CameraController->CamRoot());
    GetTransform().SetLocalPosition({});
}
