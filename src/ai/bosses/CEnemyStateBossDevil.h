/*
 * Declares a timed boss state that holds three attacks, each made of one or more phases of
 * EDevilState. An authored pattern decides which attack comes next, while the phase, its times and
 * the one-shot flags are shared by all three. The attacks therefore can't overlap, and each phase
 * must set the shared values it depends on.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/CBlockers.h"
#include "platform/scene/Routine.h"

class CExplosionFirejet;
enum class EEnemyWeapon : int32_t;

// Rocks and a fireball that splits, jets of fire ahead of a running hero, or a sword attack out of a pentagram after
// disappearing.
class CEnemyStateBossDevil final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossDevil)

public:
    // Random is an entry for the authored pattern and not an attack; StartRandomState never
    // returns it.
    INNER_ENUM(EDevilPatternState, int32_t, SwordSwing = 0, Fireball = 1, Firejet = 2, Random = 3)
    INNER_ENUM(EDevilState, int32_t, None = 0, SwordAttackPrepare = 1, SwordAttackInvisible = 2, SwordAttackSwing = 3,
               FireballAttack = 4, FireJetAttack = 5, FireJetIdle = 6)

    // seconds
    static constexpr float FIREBALL_ATTACK_FIRE_TIME = 2, FIREBALL_ATTACK_DURATION = 3.5f;
    static constexpr float FIREJET_ATTACK_FIRE_TIME = 1, FIREJET_ATTACK_DURATION = 2, FIREJET_ATTACK_IDLE_TIME = 0.8f;
    // The three phases add up to 1.8 + 0.8 + 2.7 = 5.3 seconds, and the sword hits about 1.8 + 0.8
    // + 0.84 = 3.44 seconds after the start.
    static constexpr float SWORD_ATTACK_DISAPPEAR_DURATION = 1.8f, SWORD_ATTACK_INVISIBLE_TIME = 0.8f,
                           SWORD_ATTACK_APPEAR_FIRE_TIME = 0.84f, SWORD_ATTACK_APPEAR_DURATION = 2.7f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    // The fireball is fired from index 1, so two points are needed.
    size_t ShootPoints() const override { return 2; }

private:
    // Static, because it is handed to AttackList as a plain function.
    static EDevilPatternState StartRandomState(); // rolls the attack, but doesn't start it
    void Begin(EDevilState next, float duration, const char* anim, uint32_t sound);

    void StartSwordAttackDisappear();
    void Disappear();
    Vec3 SwordTarget() const;
    static bool IsTeleportPositionValid(Vec3 position);
    void StartSwordSwingAttack();
    void UpdateSwordSwing();
    void SetVisible(bool state);

    void StartFireballAttack();
    void UpdateFireball();
    void FireRocks();
    void FireFireball();
    void OnFireballDestroy(Vec3 position) const;

    void PrepareFirejetAttack();
    void StartFirejetAttack();
    void UpdateFirejet();
    void FireFirejet();
    void CancelFirejet();

    // authored
    std::vector<EDevilPatternState> patternStates;
    int rocksCount = 5;
    int explodedFireballsCount = 5;
    float fireballSegmentAngle = 90; // width of the fan
    int firejetsCount = 3;

    EDevilState state = EDevilState::None;
    // Both are relative to the current phase, since stateTime goes back to 0 with each one.
    float fireTime = 0, attackDuration = 0; // state time
    bool attacked = false, looked = false;
    // OnStateStart doesn't reset it, so the place in the pattern is kept from one attack to the
    // next.
    int32_t patternIndex = 0;
    CRunningAction<CAgentActionLookAtAi> lookAction{*this};
    // Fixed before the hit and shared by the teleport and the sword, so both use the same spot and
    // direction.
    Vec3 swordAttackTarget, swordAttackDir;
    int firejetIndex = 0; // jets fired in this attack
    Ref<CExplosionFirejet> firejet;
    // Still running means that the jet is pending: UpdateFirejet waits for it, and CancelFirejet
    // stops it.
    RoutineHandle firejetRoutine;
    CBlockers::Hold invisible; // immortal while it is invisible
};
