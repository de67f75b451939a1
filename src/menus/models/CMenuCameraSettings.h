#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <memory>

class CBloom;
class CSettingsDataGlobal;

// The position and settings of a camera in the scene that it renders.
class CMenuCameraSettings final : public CExtendedBehaviour {
    DESCRIBED(CMenuCameraSettings)

public:
    CMenuCameraSettings();
    ~CMenuCameraSettings() override;
    void Init(); // runs once; called by others if they need it before OnCreate
    CBloom& Bloom() const { return *ownBloom; }

    // authored
    float FOV = 30; // vertical, degrees
    LayerMask cullingMask = LayerMask::All();
    float NearClippingPlane = 0.3f;
    float FarClippingPlane = 300;
    float Depth = 0; // lower ones render first
    bool OcclusionCulling = true;
    Color background = Color::clear; // also the colour of the fog; its alpha is that of the image's background
    int composePass = 0;
    bool debugComposeMat = false;
    bool doFinalCompose = true;
    float framesPerSecond = 30; // enough for idle animations; see CMenuCamera::DrawEachFrame

protected:
    void OnCreate() override;

private:
    void OnQualityChange(CSettingsDataGlobal* data);

    Ref<CBloom> bloom; // authored

    std::unique_ptr<CBloom> ownBloom; // a copy for this camera
    float bloomIntensity = 0;
};
