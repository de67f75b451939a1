#pragma once
#include "engine/CExtendedBehaviour.h"

class CGyroCameraBoom;
class CMenuCameraSettings;

// The scene with the islands of all chapters, and its camera.
class CChaptersRenderLayout final : public CExtendedBehaviour {
    DESCRIBED(CChaptersRenderLayout)

public:
    // authored
    Ref<CMenuCameraSettings> cameraHolder;
    Ref<Transform> cellContainer;
    Ref<CGyroCameraBoom> gyroCameraBoom;
};
