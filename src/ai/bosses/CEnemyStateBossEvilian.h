#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Fans of projectiles, two balls that split in front of the hero, or slime all over the room.
class CEnemyStateBossEvilian final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossEvilian)

public:
    INNER_ENUM(EEvilianState, int32_t, Pattern = 0, Circles = 1, Slime = 2)

    // seconds
    static constexpr float PATTERN_FIRE_TIME = 0.5f, PATTERN_ATTACK_DURATION = 3.5f;
    static constexpr int PATTERN_ATTACKS_COUNT = 6;
    static constexpr float CIRCLES_ATTACK_FIRE_TIME = 1, CIRCLES_ATTACK_DURATION = 2;
    static constexpr float SLIME_ATTACK_FIRE_TIME = 1, SLIME_ATTACK_DURATION = 2.33f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 2; }

private:
    void Begin(float fireTime, float duration, const char* anim, uint32_t sound);
    void StartPatternAttack();
    void UpdatePattern();
    void FirePattern() const;
    void FireCircles();
    void OnCircleDestroy(Vec3 position, Vec3 direction) const;
    void FireSlime();
    void UpdateLookatDir(Vec3 target);

    std::vector<EEvilianState> attacksPatternLoop; // authored

    EEvilianState state = EEvilianState::Pattern;
    float attackTime = 0, endTime = 0; // state time
    bool attacked = false;
    int patternAttacksDoneCount = 0;
    Vec3 patternAttackDir;
    size_t currentStateIndex = 0; // so the first attack is the second one of the list
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
};
