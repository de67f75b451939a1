#include "menus/models/CMenuCameraSettings.h"
#include "app/settings/CSettings.h"
#include "hud/effects/CBloom.h"

DESCRIBE(CMenuCameraSettings, CExtendedBehaviour)
    FIELDS(FOV, cullingMask, NearClippingPlane, FarClippingPlane, Depth, OcclusionCulling, background, bloom,
           composePass, debugComposeMat, doFinalCompose, picturesPerSecond)
END

CMenuCameraSettings::CMenuCameraSettings() = default;
CMenuCameraSettings::~CMenuCameraSettings() = default;

void CMenuCameraSettings::OnCreate() {
    Init();
    CSettings::Global().OnQualityApply += Bind<&CMenuCameraSettings::OnQualityChange>(this);
}

void CMenuCameraSettings::Init() {
    if (ownBloom)
        return;
    ownBloom.reset(bloom ? Copy(bloom.Get()) : new CBloom);
    ownBloom->Init();
    bloomIntensity = bloom ? ownBloom->Intensity() : 0;
    OnQualityChange(&CSettings::Global());
}

void CMenuCameraSettings::OnQualityChange(CSettingsDataGlobal* pData) {
    const bool glows = bloomIntensity > 0 && pData->Quality() > EQuality::Low;
    ownBloom->SetEnabled(glows);
    ownBloom->SetIntensity(glows ? bloomIntensity : 0);
}
