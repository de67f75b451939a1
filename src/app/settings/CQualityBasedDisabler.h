#pragma once
#include "app/settings/EQuality.h"
#include "engine/CExtendedBehaviour.h"

class CSettingsDataGlobal;

// Shows its objects only if the graphics quality is within a range.
class CQualityBasedDisabler final : public CExtendedBehaviour {
    DESCRIBED(CQualityBasedDisabler)

public:
    void OnQualityApply(CSettingsDataGlobal* settings);

protected:
    void OnEnable() override;
    void OnStart() override;

private:
    // authored
    EQuality minimumQualityLevel = EQuality::None;
    EQuality maximumQualityLevel = EQuality::High; // None: no limit
    std::vector<Ref<SceneObject>> objects;
};
