/*
 * Starts just the managers that steering needs: it finds them first, then initializes camera,
 * floating texts, laser lines and top-down renderer.
 */
#include "tests/content/steering/CSteering.h"
#include "battle/CLevelController.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "battle/view/CTopdownRender.h"

DESCRIBE(CSteering, CGameController)
END

void CSteering::Init() {
    FindManagers();
    CameraController->Init();
    FloatingText()->Init();
    LasersTrajectoryController()->Init();
    TopDownRenderer->Init(true);
}
