#pragma once
#include "engine/CExtendedBehaviour.h"
#include <span>

class CMenuCamera;

// The cameras of all views of the main menu. Its first child is the one that the others are copies of.
class CMenuCameraPool final : public CExtendedBehaviour {
    DESCRIBED(CMenuCameraPool)

public:
    void Init();
    CMenuCamera& GetCamera(); // the first idle one

    // While a crate opens, only its own camera draws.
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
