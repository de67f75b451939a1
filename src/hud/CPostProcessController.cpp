#include "hud/CPostProcessController.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderTexture.h"

DESCRIBE(CPostProcessController, CExtendedBehaviourBase)
END

void CPostProcessController::Init() {}
void CPostProcessController::SetActive(bool) {}

void CPostProcessController::Init(RenderTexture* newInput, RenderTexture* newOutput) {
    input = newInput;
    output = newOutput;
    if (Camera* camera = Get<Camera>())
        camera->SetTarget(newInput);
}

void CPostProcessController::OnLateUpdate() {
    if (input && output)
        input->CopyTo(*output);
}
