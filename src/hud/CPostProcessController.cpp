/*
 * Runs the camera beside it in two ways: without an output the camera draws by itself while this
 * is active, with one OnLateUpdate asks it to draw and copies the picture on.
 */
#include "hud/CPostProcessController.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderTexture.h"

DESCRIBE(CPostProcessController, CExtendedBehaviourBase)
    ORDER(100) // whatever moves the camera has done so
END

void CPostProcessController::Init() { SetActive(false); }

void CPostProcessController::SetActive(bool pState) {
    SetEnabled(pState);
    // With an output the camera stays disabled, or it would also draw by itself.
    if (Camera* camera = Get<Camera>())
        camera->SetEnabled(pState && !output);
}

void CPostProcessController::Init(RenderTexture* newInput, RenderTexture* newOutput) {
    input = newInput;
    output = newOutput;
    if (Camera* camera = Get<Camera>()) {
        camera->SetTarget(newInput);
        camera->SetEnabled(false); // draws when it is asked to
    }
}

void CPostProcessController::OnLateUpdate() {
    Camera* camera = Get<Camera>();
    if (!camera || !input || !output)
        return;
    if (camera->DrawChanges())
        input->CopyTo(*output);
}
