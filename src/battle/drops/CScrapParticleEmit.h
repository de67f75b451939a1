#pragma once
#include "engine/CExtendedBehaviourBase.h"

class ClipPlayer;
class Renderer;
class Trail;

// One piece of scrap: flies outwards, rests, and flies to the hero with a trail.
class CScrapParticleEmit final : public CExtendedBehaviourBase {
    DESCRIBED(CScrapParticleEmit)

public:
    void ResetIntro();
    void TravelToPos(float progress, Vec3 target); // from 0 to 1

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Routine FadeTrail();

    // authored
    Ref<ClipPlayer> anim;
    Curve movementCurve;
    Ref<Transform> scrapTrans;
    Ref<Trail> trail;
    Ref<Renderer> scrapRenderer;

    Vec3 initialPos;
    bool travelStarted = false, travelEnded = false;
    float defaultTrailTime = 0;
};
