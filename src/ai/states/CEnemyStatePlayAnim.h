/*
 * Holds a state that is configured entirely by authored fields: what to play, for how long and
 * what follows. The timer inherited from the base class drives the change.
 */
#pragma once
#include "ai/states/CEnemyStateWithTimer.h"
#include "services/ESerializedSound.h"
#include <string>

// Plays one animation, then continues with the next state.
class CEnemyStatePlayAnim final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStatePlayAnim)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(nextState); }
    // The view points into animName, so it is valid only while this state exists and the name is
    // unchanged.
    std::string_view AuthoredAnimation() const override { return animName; }

private:
    // authored
    float animDuration = 0.5f;
    std::string animName;
    EEnemyStateId nextState = EEnemyStateId::None;
    ESerializedSound soundId = ESerializedSound::None;
};
