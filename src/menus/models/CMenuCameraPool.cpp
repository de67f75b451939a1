/*
 * Keeps copies of one template camera and hands out the first idle one, adding another when none
 * is free. Init must run before GetCamera, since it finds the template.
 */
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuCamera.h"
#include "platform/scene/Transform.h"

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

// Nothing is marked as used here, so a second call may return the same camera until its IsInUse()
// is true.
CMenuCamera& CMenuCameraPool::GetCamera() {
    for (const Ref<CMenuCamera>& camera : pool)
        if (camera && !camera->IsInUse())
            return *camera;
    return AddNewCamera();
}

// Cameras that are already off are skipped, so a repeated call doesn't lower activeCameras twice.
void CMenuCameraPool::ActiveOverride(std::span<CMenuCamera* const> keepActive) {
    for (const Ref<CMenuCamera>& camera : pool)
        if (camera && camera->IsInUse() && camera->IsDrawing() && !Contains(keepActive, camera.Get())) {
            camera->SetDrawing(false);
            activeCameras--;
        }
}

void CMenuCameraPool::RemoveOverrides() {
    for (const Ref<CMenuCamera>& camera : pool)
        if (camera && camera->IsInUse() && !camera->IsDrawing()) {
            camera->SetDrawing(true);
            activeCameras++;
        }
}
