/*
 * Runs the effect as one timed routine: start sound, particles and rebind clip, then after the
 * given time the end clip and sound, and finally the object is switched off.
 */
#include "agents/player/CPlayerPsychoParticle.h"
#include "agents/player/HeroSounds.h"
#include "battle/CParticleSystem.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/animation/ClipPlayer.h"
#include "services/CSoundEngine.h"

DESCRIBE(CPlayerPsychoParticle, CExtendedBehaviour)
    FIELDS(anim, endAnimClip, rebindAnimClip, particle)
    ATTRIBUTES(NEEDED(anim, endAnimClip, rebindAnimClip, particle))
END

void CPlayerPsychoParticle::Play(float seconds) {
    GetObject().SetActive(true);
    // An earlier run still waiting would end the new one too soon and switch the object off.
    StopRoutines();
    StartRoutine(DoPlay(seconds));
}

Routine CPlayerPsychoParticle::DoPlay(float seconds) {
    CSoundEngine::PlaySound(HeroSounds::psychoStart, &GetObject());
    particle->Init();
    particle->Play();
    anim->Play(rebindAnimClip->ShortName());
    co_await Seconds(seconds);
    anim->Play(endAnimClip->ShortName());
    particle->Stop();
    CSoundEngine::PlaySound(HeroSounds::psychoEnd, &GetObject());
    // Leaves the end clip and the last particles half a second to be seen.
    co_await Seconds(0.5f);
    GetObject().SetActive(false);
}
