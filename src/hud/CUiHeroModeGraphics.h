#pragma once
#include "engine/CExtendedBehaviour.h"

// Marks a run in hero mode.
class CUiHeroModeGraphics final : public CExtendedBehaviour {
    DESCRIBED(CUiHeroModeGraphics)

protected:
    void OnStart() override;

private:
    // authored, either may be missing
    Ref<SceneObject> heroModeGraphics;
    Ref<SceneObject> normalModeGraphics;
};
