/*
 * Declares a behaviour that shows the rage effect for a given number of seconds in a routine; its
 * animation and particle references come from authored data.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"

class Clip;
class ClipPlayer;
class CParticleSystem;

// Particles around the hero during his rage.
class CPlayerPsychoParticle final : public CExtendedBehaviour {
    DESCRIBED(CPlayerPsychoParticle)

public:
    void Play(float seconds);

private:
    Routine DoPlay(float seconds);

    // authored
    Ref<ClipPlayer> anim;
    Ref<Clip> endAnimClip, rebindAnimClip;
    Ref<CParticleSystem> particle;
};
