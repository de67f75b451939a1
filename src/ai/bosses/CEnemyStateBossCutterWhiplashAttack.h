/*
 * Declares a timed boss state with two alternative attacks that share the fired flag and return to
 * Idle. The constants give each attack its timeline, counted in state time, and the private
 * methods split each attack into an update and a shot.
 */
#pragma once
#include "agents/actions/CAgentActionFireLaserAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/bosses/AimLines.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Two tornadoes to its sides, which leave burning trails, or a laser that follows the hero and then stops moving.
class CEnemyStateBossCutterWhiplashAttack final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossCutterWhiplashAttack)

public:
    INNER_ENUM(EWhiplashState, int32_t, None = 0, Tornalo = 1, Laser = 2)

    // seconds
    static constexpr float TORNADO_FIRE_TIME = 2.4f, TORNADO_END_TIME = 3.4f;
    // The order follow, fire, end must hold: the gap between the first two is the hero's time to
    // dodge.
    static constexpr float LASER_FOLLOW_TIME = 2.05f, LASER_FIRE_TIME = 2.4f, LASER_END_TIME = 3.4f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    // Index 0 is used by the laser, 1 and 2 by the tornadoes.
    size_t ShootPoints() const override { return 3; }

private:
    static EWhiplashState GetState(); // random
    void UpdateTornado();
    void FireTornadoes();
    void UpdateLaser();
    void Follow();
    void FireLaser();

    EWhiplashState state = EWhiplashState::None;
    // Written by Follow in each aiming frame and read once by FireLaser.
    Vec3 laserFireDir;
    bool fired = false;
    AimLines ray;
    CRunningAction<CAgentActionFireLaserAi> laser{*this};
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    float laserStartTime = 0; // level time
};
