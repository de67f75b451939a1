/*
 * Gives a camera's settings their own copy of the authored bloom and adapts it to the quality
 * setting, so that the authored object stays unchanged.
 */
#include "menus/models/CMenuCameraSettings.h"
#include "app/settings/CSettings.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/effects/CBloom.h"

DESCRIBE(CMenuCameraSettings, CExtendedBehaviour)
    FIELDS(FOV, cullingMask, NearClippingPlane, FarClippingPlane, Depth, OcclusionCulling, background, bloom,
           composePass, debugComposeMat, doFinalCompose, framesPerSecond)
    ATTRIBUTES(NEEDED(bloom))
END

CMenuCameraSettings::CMenuCameraSettings() = default;
// Defined here because unique_ptr needs the complete CBloom to delete it.
CMenuCameraSettings::~CMenuCameraSettings() = default;

void CMenuCameraSettings::OnCreate() {
    Init();
    CSettings::Global().OnQualityApply += Bind<&CMenuCameraSettings::OnQualityChange>(this);
}

// A filled ownBloom is the sign that this has already run.
void CMenuCameraSettings::Init() {
    if (ownBloom)
        return;
    ownBloom.reset(Copy(bloom.Get()));
    ownBloom->Init();
    // Kept before OnQualityChange, which may set the copy's intensity to 0 and must be able to
    // restore it later.
    bloomIntensity = ownBloom->Intensity();
    OnQualityChange(&CSettings::Global());
}

void CMenuCameraSettings::OnQualityChange(CSettingsDataGlobal* data) {
    const bool glows = bloomIntensity > 0 && data->Quality() > EQuality::Low;
    ownBloom->SetEnabled(glows);
    ownBloom->SetIntensity(glows ? bloomIntensity : 0);
}
