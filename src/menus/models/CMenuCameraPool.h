#pragma once
#include "engine/CExtendedBehaviour.h"
#include <span>

class CMenuCamera;

// The cameras of the main menu. Its first child is the template for all of them.
class CMenuCameraPool final : public CExtendedBehaviour {
    DESCRIBED(CMenuCameraPool)

public:
    void Init();
    CMenuCamera& GetCamera(); // an unused one; created if there is none

    // While a crate opens, only its camera renders.
    void ActiveOverride(std::span<CMenuCamera* const> keepActive);
    void RemoveOverrides();

    void OnCameraGet() { activeCameras++; }
    void OnCameraReturn() { activeCameras--; }
    int ActiveCameras() const { return activeCameras; }

private:
    CMenuCamera& AddNewCamera();

    std::vector<Ref<CMenuCamera>> pool;
    Ref<SceneObject> original;
    int activeCameras = 0;
};
