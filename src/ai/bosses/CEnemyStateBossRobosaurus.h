/*
 * Declares the state of a boss that works through an authored list of attack kinds and may go on
 * to Idle alone. The nested structs hold the authored settings of three of the attacks, while the
 * private fields after them hold the progress of the running one: its kind, its place in the list,
 * the action handle and the times and rays it needs. Each attack kind has its own update method,
 * and all of them share this progress.
 */
#pragma once
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/bosses/AimLines.h"
#include "ai/states/CEnemyStateWithTimer.h"

// Naming the enum with its underlying type is enough for the vector reference in AddWeapons; the
// type must match the one in the full definition.
enum class EEnemyWeapon : int32_t;

// Rows of projectiles down the room, two volleys that bounce off the walls, two miniguns, two thorns: in the authored
// order, starting with the second.
class CEnemyStateBossRobosaurus final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossRobosaurus)

public:
    INNER_ENUM(EAttackType, int32_t, None = 0, Patern = 1, Ray = 2, Miniguns = 3, Spikes = 4)

    // Rows alternate between the odd and the even settings.
    struct CFirePatern {
        DESCRIBED(CFirePatern)
        int firePaternColumsOdd = 6;
        float firePaternColumsOddSize = 1.5f;
        // By default the even rows have 7 columns against 6 in the odd ones, at the same size of
        // 1.5.
        int firePaternColumsEven = 7;
        float firePaternColumsEvenSize = 1.5f;
        int firePaternRows = 4;
        float firePaternRowsDelay = 0;
    };
    struct CRayAttack {
        DESCRIBED(CRayAttack)
        float rayAngle = 0;
        int projectilesCount = 0; // per ray
        float delayBetweenShoots = 0;
    };
    struct CMinigunsAttack {
        DESCRIBED(CMinigunsAttack)
        float fireRate = 0; // seconds between two volleys
        // Together with fireRate this bounds the number of volleys: an interval of 0.5 in 4
        // seconds leaves room for about eight.
        float stateDuration = 0;
    };

    // seconds
    static constexpr float FIRE_PATERN_PREPARE_ANIM_DURATION = 1.33f, FIRE_PATERN_END_ANIM_DURATION = 0.56f;
    // With the first shot at 1.1, 2.4 seconds of the animation remain for the shots that
    // projectilesCount and delayBetweenShoots add.
    static constexpr float FIRE_RAY_ANIM_DURATION = 3.5f;
    static constexpr float FIRE_RAY_FIRST_RAY_TIME = 1.1f,
                           FIRE_RAY_FIRST_SHOT_TIME = 1.1f; // equal: the aiming lines are never visible

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 7; }

private:
    struct CActiveRay {
        Vec3 dir, startPos;
    };

    void SetNextAttack();
    void StartAttack(const char* anim, float duration, uint32_t sound);
    void StartMiniguns();
    void UpdatePatern();
    void UpdateRay();
    void UpdateMiniguns();
    void UpdateSpikes();
    void CheckEnd();
    void FirePatern();
    void RedrawRays();
    void FireRays();
    void ClearRays();
    void FireMiniguns();
    void PutMinigunsAway();
    void FireSpikes();
    Vec3 ForwardOf(int shootPoint) const;

    // authored
    std::vector<EAttackType> attacksPatern;
    CFirePatern firePatern;
    CRayAttack rayFire;
    CMinigunsAttack minigunsAttack;

    CRunningAction<CAgentActionRootMotionAttackAi> attackAction{*this};
    bool fired = false, attackPaternEndAnimPlayed = false;
    EAttackType attackType = EAttackType::None;
    // An index into attacksPatern, whose length is authored, so it is valid only while it is below
    // that vector's size.
    size_t paternIndex = 0;
    float nextMinigunFireTime = 0; // state time
    std::vector<CActiveRay> activeRays;
    AimLines lines;
};
