#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Missiles that fall on the room and split into four fragments, shots of both guns in turn, or a fan of orbs.
class CEnemyStateBossMech final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossMech)

public:
    INNER_ENUM(EMechPatternState, int32_t, Missiles = 0, Guns = 1, Orbs = 2, Random = 3)
    INNER_ENUM(EMechState, int32_t, None = 0, MissileAttackPrepare = 1, MissileAttack = 2, GunAttackPrepare = 3,
               GunAttack = 4, OrbAttack = 5)

    // seconds
    static constexpr float MISSILE_ATTACK_PREPARE_TIME = 0.666f, MISSILE_ATTACK_DURATION = 0.333f,
                           MISSILE_ATTACK_FIRE_TIME = 0;
    static constexpr float GUN_ATTACK_PREPARE_TIME = 0.666f, GUN_ATTACK_DURATION = 0.467f, GUN_ATTACK_FIRE_TIME = 0.24f;
    static constexpr float ORB_ATTACK_DURATION = 1.7f, ORB_ATTACK_FIRE_TIME = 0.85f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 4; }

private:
    static EMechPatternState StartRandomState(); // rolls the attack, but doesn't start it
    void Begin(EMechState next, float duration);
    void PrepareMissileAttack();
    void PrepareGunAttack();
    void StartOrbAttack();
    // Fires repeatedly until `count` is reached.
    void UpdateSeries(int fired, int count, const char* end, void (CEnemyStateBossMech::*fire)());
    void UpdateOrbAttack();
    void FireMissile();
    void OnMissileDestroy(Vec3 position) const;
    void FireGun();
    void FireOrb();

    // authored
    std::vector<EMechPatternState> patternStates;
    int missilesCount = 8;
    int gunsCount = 10; // shots of each gun
    int orbsCount = 5;
    float orbsFireAngle = 90; // width of the fan

    EMechState state = EMechState::None;
    float fireTime = 0, attackDuration = 0; // state time
    int missileIndex = 0, gunIndex = 0;     // shots fired
    bool attacked = false;
    int32_t patternIndex = 0;
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
};
