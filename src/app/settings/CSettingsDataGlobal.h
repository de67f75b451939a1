#pragma once
#include "app/config/CConfigDebug.h"
#include "engine/CEvent.h"
#include "platform/maths/Maths.h"

// What the player has chosen for this device.
class CSettingsDataGlobal {
public:
    EQuality Quality() const { return quality; }
    void SetQuality(EQuality newQuality); // seen after Apply
    void Apply();

    float Downsample() const; // how much smaller cameras may draw than the screen is
    Vec2 RawScreenSize() const;
    Vec2 ScreenSize() const { return RawScreenSize(); }

    CEvent<CSettingsDataGlobal*> OnQualityApply;

private:
    EQuality quality = EQuality::High;
    bool hasNewQuality = true;
};
