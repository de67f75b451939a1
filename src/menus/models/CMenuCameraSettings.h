#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <memory>

class CBloom;
class CSettingsDataGlobal;

// Stands where the camera of a view has to stand, and says how it looks from there.
class CMenuCameraSettings final : public CExtendedBehaviour {
    DESCRIBED(CMenuCameraSettings)

public:
    CMenuCameraSettings();
    ~CMenuCameraSettings() override;
    void Init(); // once; whoever needs it before it is seen calls it himself
    CBloom& Bloom() const { return *ownBloom; }

    // authored
    float FOV = 30; // vertical, degrees
    LayerMask cullingMask = LayerMask::All();
    float NearClippingPlane = 0.3f;
    float FarClippingPlane = 300;
    float Depth = 0; // smaller ones draw first
    bool OcclusionCulling = true;
    Color background = Color::clear; // what fog fades into; its opacity is that of the picture's ground
    int composePass = 0;
    bool debugComposeMat = false;
    bool doFinalCompose = true;
    float picturesPerSecond = 30; // enough for somebody who breathes; see CMenuCamera::DrawEachFrame

protected:
    void OnCreate() override;

private:
    void OnQualityChange(CSettingsDataGlobal* data);

    Ref<CBloom> bloom; // authored

    std::unique_ptr<CBloom> ownBloom; // this view's copy
    float bloomIntensity = 0;
};
