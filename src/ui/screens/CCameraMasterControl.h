#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/EMenuCameraId.h"
#include <span>

class CPostProcessController;

// Switches off the cameras of lit menu scenes that are covered, and restores them later. Not used by any menu yet:
// crates use CMenuCameraPool::ActiveOverride.
class CCameraMasterControl final : public CExtendedBehaviour {
    DESCRIBED(CCameraMasterControl)

public:
    struct CMenuCamera {
        DESCRIBED(CMenuCamera)
        EMenuCameraId Id = EMenuCameraId::None;
        Ref<CPostProcessController> postProcessController;
        bool LastActive = false; // state before DisableAllExcept
    };

    // Replaces an earlier camera with the same id.
    void AddDynamicCamera(EMenuCameraId id, CPostProcessController* postProcessController);
    void DisableAllExcept(std::span<const EMenuCameraId> exceptions);
    void DisableAllExcept(std::initializer_list<EMenuCameraId> exceptions) {
        DisableAllExcept(std::span(exceptions.begin(), exceptions.size()));
    }
    void Restore();
    bool DisableInEffect() const { return disableInEffect; }

private:
    std::vector<CMenuCamera> staticCameras; // authored

    std::vector<CMenuCamera> dynamicCameras;
    bool disableInEffect = false;
};
