/*
 * Moves spikes up and down by three deadlines in level time: one for the next change of state, one
 * for the danger, one for the end of the clip. GoState sets them, and OnUpdate acts on whichever
 * has passed. Room events enter through GoState too, so they restart the same cycle.
 */
#include "battle/traps/CTrapSpikes.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "services/CSoundEngine.h"
#include <limits>

DESCRIBE(CTrapSpikes, CTrapStaticWithBoxCollider)
    FIELDS(upTime, downTime, upAnim, downAnim, delayFromStart, spikeRenderers)
END

void CTrapSpikes::OnRoomInited() {
    CTrapStaticWithBoxCollider::OnRoomInited();
    anim = InChildren<ClipPlayer>(true);
    for (auto& clip : {upAnim, downAnim})
        if (anim && clip)
            anim->Add(clip.Get());
}

void CTrapSpikes::OnRoomActivate(bool state) {
    CTrapStaticWithBoxCollider::OnRoomActivate(state);
    GoState(state);
    // Must follow GoState, which overwrites the deadline. Activated at 10 s with an up time of 2
    // and a delay of 1, the spikes sink after 13 s.
    stateChangeTime += delayFromStart;
}

void CTrapSpikes::OnRoomComplete() {
    CTrapStaticWithBoxCollider::OnRoomComplete();
    GoState(false);
}

void CTrapSpikes::GoState(bool up) {
    constexpr float damageDelay = 0.25f;
    float now = Time::SinceLevelLoad();
    bool moves = std::exchange(isUp, up) != up; // only then: this is also called for spikes that are already down
    stateChangeTime = now + (up ? upTime : downTime).Value();
    auto& clip = up ? upAnim : downAnim;
    if (moves && anim && clip) {
        anim->SetEnabled(true);
        anim->PlayAfter(clip->ShortName()); // spikes that are still rising sink from their full height
        disableAnimTime = now + clip->Length() + 0.1f;
    }
    if (moves)
        CSoundEngine::PlaySound(up ? 1679000323 : 1227016704, &GetObject());
    // Shown as soon as they rise, but hidden in OnUpdate only after the sinking clip has ended.
    if (up)
        SetActiveSpikeRenderers(true);
    collisionStateChangeTime = now + damageDelay;
}

void CTrapSpikes::OnUpdate() {
    float now = Time::SinceLevelLoad();
    if (now > stateChangeTime)
        GoState(!isUp);
    if (now > collisionStateChangeTime) {
        SetDangerous(isUp);
        // Nothing is pending until the next GoState. If that comes within the 0.25 s, it postpones
        // the deadline, and only the latest state is applied.
        collisionStateChangeTime = std::numeric_limits<float>::max();
    }
    if (anim && anim->IsEnabled() && now >= disableAnimTime) {
        anim->SetEnabled(false);
        if (!isUp)
            SetActiveSpikeRenderers(false);
    }
}

void CTrapSpikes::SetActiveSpikeRenderers(bool state) {
    if (isSpikeRenderersActive == state)
        return;
    isSpikeRenderersActive = state;
    for (auto& renderer : spikeRenderers)
        if (renderer)
            renderer->SetEnabled(state);
}
