#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/EMenuCameraId.h"
#include <span>

class CPostProcessController;

// Lets the menus' lit scenes rest while something covers them, and wakes those that were awake. No menu uses it yet:
// for crates CMenuCameraPool::ActiveOverride does so.
class CCameraMasterControl final : public CExtendedBehaviour {
    DESCRIBED(CCameraMasterControl)

public:
    struct CMenuCamera {
        DESCRIBED(CMenuCamera)
        EMenuCameraId Id = EMenuCameraId::None;
        Ref<CPostProcessController> postProcessController;
        bool LastActive = false; // when the others were switched off
    };

    // Takes the place of an earlier one with its id.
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
