/*
 * Declares a boss state that makes at most one timed throw per visit: the start chooses it and the
 * updates carry it out. The times, the chosen throw and the done flag are set again for each
 * throw, while lastState carries over and limits the next choice.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "data/ids/EEnemyWeapon.h"

// Throws balloons all over the room or three balls that return, or rolls through the room itself.
class CEnemyStateBossClown final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossClown)

public:
    INNER_ENUM(EClownState, int32_t, BalloonsAttack = 0, BallsAttack = 1)

    // seconds
    static constexpr float BALLOONS_ATTACK_FIRE_TIME = 1, BALLOONS_ATTACK_DURATION = 2;
    // Each fire time must stay below its duration, or the state would end before the throw.
    static constexpr float BALLS_ATTACK_FIRE_TIME = 2, BALLS_ATTACK_DURATION = 3;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

private:
    void UpdateLookatDir();
    void FireBalloons();
    void FireBalls();

    // authored
    int ballonsCount = 0;
    std::vector<EEnemyWeapon> ballonWeapons{EEnemyWeapon::BossClownBalloons1, EEnemyWeapon::BossClownBalloons2,
                                            EEnemyWeapon::BossClownBalloons3};

    // lastState starts as balloons, so the first throw is always balls.
    EClownState state = EClownState::BalloonsAttack, lastState = EClownState::BalloonsAttack;
    float attackTime = 0, endTime = 0; // state time
    bool attacked = false;
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
};
