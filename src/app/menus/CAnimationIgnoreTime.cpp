/*
 * Advances the clip by hand with real time while game time stands almost still, and otherwise
 * leaves the player alone.
 */
#include "app/menus/CAnimationIgnoreTime.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"

DESCRIBE(CAnimationIgnoreTime, CExtendedBehaviour)
END

constexpr float standstill = 0.01f;

void CAnimationIgnoreTime::OnCreate() { anim = Get<ClipPlayer>(); }

void CAnimationIgnoreTime::OnUpdate() {
    if (!anim || !anim->IsPlaying() || Time::Scale() > standstill)
        return;
    ClipState& state = anim->State();
    // Time is a fraction of the clip: 0.5 s of a 2 s clip adds 0.25. The test avoids a division by
    // zero.
    if (state.length > 0)
        state.time += Time::RealDelta() / state.length;
    anim->Apply();
}
