#pragma once
#include "engine/CExtendedBehaviour.h"

// Shown during a run in hero mode.
class CUiHeroModeGraphics final : public CExtendedBehaviour {
    DESCRIBED(CUiHeroModeGraphics)

protected:
    void OnStart() override;

private:
    // authored, optional
    Ref<SceneObject> heroModeGraphics;
    Ref<SceneObject> normalModeGraphics;
};
