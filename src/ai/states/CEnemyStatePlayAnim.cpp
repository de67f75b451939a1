/*
 * Starts the animation and an optional sound, then waits for animDuration. That authored time ends
 * the state, not the animation itself, so the two must be matched in the data.
 */
#include "ai/states/CEnemyStatePlayAnim.h"
#include "services/CSoundEngine.h"

DESCRIBE(CEnemyStatePlayAnim, CEnemyStateWithTimer)
    FIELDS(animDuration, animName, nextState, soundId)
END

void CEnemyStatePlayAnim::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    PlayAnim(animName);
    if (soundId != ESerializedSound::None)
        PlaySound(CSoundEngine::GetSerializedSound(soundId));
}

void CEnemyStatePlayAnim::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (stateTime >= animDuration)
        GoToState(nextState);
}
