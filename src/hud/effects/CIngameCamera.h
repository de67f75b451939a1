#pragma once
#include "engine/CExtendedBehaviour.h"
#include "hud/effects/CSimlyColorGrade.h"

class CAgentAction;
class CPostProcessController;
class CSettingsDataGlobal;
class Material;

// Draws the finished frame of a run to the screen: the room, its bloom and the chapter's colour grade. The colours are
// half desaturated while the hero is dead.
class CIngameCamera final : public CExtendedBehaviour {
    DESCRIBED(CIngameCamera)

public:
    CIngameCamera();
    ~CIngameCamera() override;

protected:
    void OnStart() override;
    void OnCameraImage(RenderTexture* source, RenderTexture* destination) override;

private:
    void OnQualityApplied(CSettingsDataGlobal* settings);
    void OnAgentAction(CAgentAction& action);
    Mat4 Grade() const;

    Ref<CPostProcessController> postProcessController; // authored

    std::unique_ptr<Material> composeMaterial;
    float targetSaturationMod = 1, saturationMod = 1;
    bool isGraded = false; // according to the quality that was applied last
};
