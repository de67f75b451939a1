/*
 * Keeps two lists of cameras, authored ones and ones added at run time. DisableAllExcept records
 * the state of the cameras that still have a controller and switches off those not listed, and
 * Restore puts the recorded states back. The two calls must come in pairs, in this order.
 */
#include "ui/screens/CCameraMasterControl.h"
#include "hud/effects/CPostProcessController.h"

DESCRIBE(CCameraMasterControl::CMenuCamera)
    SOME_FIELDS(Id, postProcessController)
END

DESCRIBE(CCameraMasterControl, CExtendedBehaviour)
    FIELDS(staticCameras)
END

void CCameraMasterControl::AddDynamicCamera(EMenuCameraId id, CPostProcessController* postProcessController) {
    // An id may be in only one of the lists, so a static one is refused here.
    if (Contains(staticCameras, id, &CMenuCamera::Id))
        throw AssertionError("Camera with id" + EnumName(id) + "is static");
    const CMenuCamera camera{id, postProcessController};
    if (CMenuCamera* known = FindIn(dynamicCameras, id, &CMenuCamera::Id))
        *known = camera;
    else
        dynamicCameras.push_back(camera);
}

void CCameraMasterControl::DisableAllExcept(std::span<const EMenuCameraId> exceptions) {
    for (auto* cameras : {&staticCameras, &dynamicCameras})
        for (CMenuCamera& camera : *cameras) {
            if (!camera.postProcessController) // its scene has been unloaded
                continue;
            // Exceptions are recorded too, because Restore sets every camera that has a
            // controller.
            camera.LastActive = camera.postProcessController->IsEnabled();
            if (!Contains(exceptions, camera.Id))
                camera.postProcessController->SetActive(false);
        }
    disableInEffect = true;
}

void CCameraMasterControl::Restore() {
    Require(disableInEffect, "Restore called without first calling DisableAllExcept");
    disableInEffect = false;
    for (auto* cameras : {&staticCameras, &dynamicCameras})
        for (CMenuCamera& camera : *cameras)
            if (camera.postProcessController)
                camera.postProcessController->SetActive(camera.LastActive);
}
