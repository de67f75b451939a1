#pragma once
#include "engine/CExtendedBehaviour.h"
#include "hud/effects/CSimlyColorGrade.h"

class CAgentAction;
class CPostProcessController;
class CSettingsDataGlobal;
class Material;

// Brings a run's finished picture onto the screen: the room, the glow of its lights and the chapter's mood. Half of the
// colour goes while the hero lies dead.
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
    bool isGraded = false; // by the quality that was applied last
};
