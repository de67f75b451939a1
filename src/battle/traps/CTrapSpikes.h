#pragma once
#include "battle/traps/CTrapStaticWithBoxCollider.h"
#include "engine/scene/RangedFloat.h"

class Clip;
class Renderer;

// Spikes that rise out of the floor and sink back. They hurt from a quarter of a second after they begin to rise until
// as long after they begin to sink.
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
    std::vector<Ref<Renderer>> spikeRenderers; // there while the spikes are out

    Ref<ClipPlayer> anim;
    float stateChangeTime = 0, collisionStateChangeTime = 0, disableAnimTime = 0;
    bool isUp = false;
    bool isSpikeRenderersActive = true;
};
