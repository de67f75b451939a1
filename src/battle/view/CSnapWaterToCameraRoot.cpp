#include "battle/view/CSnapWaterToCameraRoot.h"
#include "battle/CGameController.h"
#include "battle/view/CCameraController.h"
#include "platform/scene/Transform.h"

DESCRIBE(CSnapWaterToCameraRoot, Component)
END

void CSnapWaterToCameraRoot::OnStart() {
    if (CGameController::IsNull() || !CGameController::Instance()->CameraController)
        return;
    GetTransform().SetParent(CGameController::Instance()->CameraController->CamRoot());
    GetTransform().SetLocalPosition({});
}
