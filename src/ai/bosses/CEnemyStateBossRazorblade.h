/*
 * Declares a state that is itself a small state machine, with one attack per visit. The pattern
 * enum says which attack is wanted, while the state enum says which phase of it is running. The
 * timing fields are shared by all attacks and set anew for each phase, whereas the pattern index
 * lasts from one visit to the next.
 */
#pragma once
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionChaseAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Dashes through the room and throws knives to its right, fires tornadoes in all directions, or follows the hero with a
// whirling chain.
class CEnemyStateBossRazorblade final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossRazorblade)

public:
    // StartRandomState casts a rolled index to this type, so the first three values must stay in
    // this order.
    INNER_ENUM(ERazorbladePatternState, int32_t, Dash = 0, Tornado = 1, Chain = 2, Random = 3)
    INNER_ENUM(ERazorbladeState, int32_t, None = 0, DashAttackPrepare = 1, DashAttack = 2, TornadoAttack = 3,
               ChainAttackPrepare = 4, ChainAttack = 5)

    // seconds
    static constexpr float DASH_ATTACK_PREPARE_TIME = 1, DASH_ATTACK_FIRE_TIME = 0.7f;
    // The fire time must stay below the duration, or the state ends without a tornado.
    static constexpr float TORNADO_ATTACK_DURATION = 2.167f, TORNADO_ATTACK_FIRE_TIME = 1;
    static constexpr float CHAIN_ATTACK_PREPARE_TIME = 0.533f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 2; }

private:
    static ERazorbladePatternState StartRandomState(); // rolls the attack, but doesn't start it
    // Call it before setting anything that depends on the new duration, as StartDash does with its
    // charge.
    void Begin(ERazorbladeState next, float duration, const char* anim);
    void PrepareDash();
    void StartDash();
    void UpdateDash();
    void ThrowKnives();
    void StartTornado();
    void UpdateTornado();
    void FireTornadoes();
    void PrepareChain();
    void StartChain();
    void UpdateChain();
    void FollowPlayer();
    void HitGround() const;
    // The last argument switches the effect on or off and has nothing to do with the member of
    // that name.
    void PlayParticle(int index, bool state) const;

    // authored
    std::vector<ERazorbladePatternState> patternStates;
    // Must not be zero, as the length of the dash is divided by it.
    float dashSpeed = 16;
    int dashKnifeCount = 4;
    float dashFireAngle = 90; // width of the fan of knives
    int tornadoCount = 3;
    float chainDuration = 6;
    float moveSpeed = 4;
    float stopDistance = 1; // distance at which it stops following
    float damageRadius = 10;

    // Written by Begin alone, so None lasts just until the first start.
    ERazorbladeState state = ERazorbladeState::None;
    // Both count from the last Begin. For the dash, fireTime counts from the throwing animation
    // instead.
    float fireTime = 0, attackDuration = 0; // state time
    bool attacked = false, throwAnim = false;
    // Not reset in OnStateStart, so the choice can go on from the previous visit.
    int32_t patternIndex = 0;
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};
    // The dash ends when this is empty.
    CRunningAction<CAgentActionChargeAi> chargeAction{*this};
    CRunningAction<CAgentActionChaseAi> chaseAction{*this};
};
