/*
 * Declares a boss state that chooses between three attacks whenever it starts and times them by
 * the state time. The attack methods share the timing fields, so a new attack has to set state,
 * attackTime and endTime together.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Four fans of blades, crawlers out of their graves, or a run through the room.
class CEnemyStateBossvGravedigger final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossvGravedigger)

public:
    INNER_ENUM(EGravediggerState, int32_t, Run = 0, Spawn = 1, Fire = 2)

    static constexpr float FIRE_ATTACK_DURATION = 5, FIRE_FIRE_TIME = 1; // seconds
    static constexpr int FIRE_ATTACKS_COUNT = 4, FIRE_ATTACK_PROJECTILES_COUNT = 12;
    static constexpr int MAX_CRAWLER_SPAWNS = 6, INIT_CRAWLER_SPAWNS = 4;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

private:
    EGravediggerState GetSubState() const; // random
    void FireAttack();
    void UpdateFire();
    void FireFan();
    void StartSpawn();
    void UpdateSpawn();
    void SpawnAlies();
    void UpdateLookatDir(Vec3 target);

    // lastState is the latest choice, a run included, and limits the next one. state is the attack
    // in progress: a run leaves it unchanged.
    EGravediggerState state = EGravediggerState::Run, lastState = EGravediggerState::Run;
    float attackTime = 0, endTime = 0; // state time
    // Once true, the state only waits for endTime.
    bool attacked = false;
    int patternAttacksDoneCount = 0;
    Vec3 patternAttackDir;
    int crawlerSpawns = INIT_CRAWLER_SPAWNS; // one more each time
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
};
