#include "menus/models/CMenuCameraPool.h"
#include "hud/effects/CPostProcessController.h"
#include "menus/models/CMenuCamera.h"
#include "platform/scene/Transform.h"
#include <algorithm>

DESCRIBE(CMenuCameraPool, CExtendedBehaviour)
END

void CMenuCameraPool::Init() {
    original = &GetTransform().Child(0)->GetObject();
    AddNewCamera();
    AddNewCamera();
}

CMenuCamera& CMenuCameraPool::AddNewCamera() {
    auto* camera = Instantiate(original.Get(), &GetTransform())->Get<CMenuCamera>();
    camera->Init(*this);
    pool.emplace_back(camera);
    return *camera;
}

CMenuCamera& CMenuCameraPool::GetCamera() {
    for (const Ref<CMenuCamera>& camera : pool)
        if (camera && !camera->IsInUse())
            return *camera;
    return AddNewCamera();
}

void CMenuCameraPool::ActiveOverride(std::span<CMenuCamera* const> pKeepActive) {
    for (const Ref<CMenuCamera>& camera : pool)
        if (camera && camera->IsInUse() && std::ranges::find(pKeepActive, camera.Get()) == pKeepActive.end()) {
            camera->PostProcessController()->SetActive(false);
            activeCameras--;
        }
}

void CMenuCameraPool::RemoveOverrides() {
    for (const Ref<CMenuCamera>& camera : pool)
        if (camera && camera->IsInUse() && !camera->IsPostProcessing()) {
            camera->PostProcessController()->SetActive(true);
            activeCameras++;
        }
}
