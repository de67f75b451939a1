/*
 * Animates one scrap piece: ResetIntro starts the outward clip in a random direction, and
 * TravelToPos, called with growing progress, takes over and brings the piece to a target. On
 * arrival the model is hidden and FadeTrail shortens the trail. The two travel flags make the
 * start and the arrival happen once per use, until ResetIntro clears them.
 */
#include "battle/drops/CScrapParticleEmit.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/maths/Random.h"
#include "platform/render/Trail.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CScrapParticleEmit, CExtendedBehaviourBase)
    FIELDS(anim, movementCurve, scrapTrans, trail, scrapRenderer)
    ATTRIBUTES(NEEDED(anim, trail, scrapRenderer, scrapTrans))
END

void CScrapParticleEmit::OnCreate() { defaultTrailTime = trail->Time(); }

void CScrapParticleEmit::OnUpdate() { scrapTrans->Turn({0, 250 * Time::Delta(), 0}); }

void CScrapParticleEmit::ResetIntro() {
    GetTransform().SetLocalPosition({});
    // The last journey moved this transform to the hero, so it must return to the centre as well.
    scrapTrans->SetLocalPosition({});
    anim->GetTransform().SetForward(RotateY({0, 0, 1}, Random::Range(0.0f, 360.0f)));
    anim->Stop();
    anim->Play();
    // FadeTrail left the length at 0; without this a reused piece would have no trail.
    trail->SetTime(defaultTrailTime);
    travelStarted = travelEnded = false;
    scrapRenderer->SetEnabled(true);
}

void CScrapParticleEmit::TravelToPos(float progress, Vec3 target) {
    if (!travelStarted) {
        // The journey starts wherever the piece is at the first call, so this must be stored
        // before the position is changed.
        initialPos = scrapTrans->Position();
        anim->Stop();
        travelStarted = true;
    }
    if (progress >= 1 && !travelEnded) {
        scrapRenderer->SetEnabled(false);
        travelEnded = true;
        StartRoutine(FadeTrail());
    }
    // Also runs after arrival, so the end of the trail stays with the target while it fades.
    scrapTrans->SetPosition(Lerp(initialPos, target, movementCurve.Evaluate(progress)));
}

Routine CScrapParticleEmit::FadeTrail() {
    constexpr float length = 0.2f;
    for (float passed = 0; passed < length; passed += Time::Delta()) {
        // Shrinks linearly: after 0.05 of the 0.2 seconds, 75% of the original trail time is left.
        trail->SetTime(defaultTrailTime * (1 - passed / length));
        co_await NextFrame();
    }
    trail->SetTime(0);
}
