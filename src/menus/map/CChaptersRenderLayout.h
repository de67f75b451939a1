#pragma once
#include "engine/CExtendedBehaviour.h"

class CGyroCameraBoom;
class CMenuCameraSettings;

// The night in which the chapters' islands float, and the eye that looks at them.
class CChaptersRenderLayout final : public CExtendedBehaviour {
    DESCRIBED(CChaptersRenderLayout)

public:
    // authored
    Ref<CMenuCameraSettings> cameraHolder;
    Ref<Transform> cellContainer;
    Ref<CGyroCameraBoom> gyroCameraBoom;
};
