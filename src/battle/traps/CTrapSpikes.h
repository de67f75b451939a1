#pragma once
#include "battle/traps/CTrapStaticWithBoxCollider.h"
#include "engine/scene/RangedFloat.h"

class Clip;
class Renderer;

// Spikes that rise out of the floor and sink back. They become dangerous 0.25 s after they start to rise, and harmless
// 0.25 s after they start to sink.
class CTrapSpikes final : public CTrapStaticWithBoxCollider {
    DESCRIBED(CTrapSpikes)

public:
    void OnRoomInited() override;
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override;

protected:
    void OnUpdate() override;

private:
    void GoState(bool up);
    void SetActiveSpikeRenderers(bool state);

    // authored
    RangedFloat upTime{2, 3}, downTime{2, 3};
    Ref<Clip> upAnim, downAnim;
    float delayFromStart = 0;
    std::vector<Ref<Renderer>> spikeRenderers; // visible while the spikes are out

    Ref<ClipPlayer> anim;
    float stateChangeTime = 0, collisionStateChangeTime = 0, disableAnimTime = 0;
    bool isUp = false;
    bool isSpikeRenderersActive = true;
};
