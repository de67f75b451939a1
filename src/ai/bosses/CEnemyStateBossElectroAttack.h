#pragma once
#include "agents/actions/CAgentActionFireLaserAi.h"
#include "agents/actions/CAgentActionRotate.h"
#include "ai/bosses/AimLines.h"
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/bundles/SBundleLink.h"

// A cross of four lasers that rotates with the boss, or growing rings, each with its gap towards the hero.
class CEnemyStateBossElectroAttack : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossElectroAttack)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void OnActionStop(CAgentAction& action) override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    static constexpr int LASER_LINES_COUNT = 4;

    void DoFire1() override;
    void DoFire2() override;
    virtual Routine UpdateLaserRotation(float duration);
    virtual void OnCircleEjected() {}

    std::array<CAgentActionFireLaserAi*, LASER_LINES_COUNT> laserFires{}; // null unless firing

private:
    static Vec3 Diagonal(int index);
    Routine FireLasers();
    Routine EjectCircles();
    void EjectCircle(Vec3 position, Vec3 forward);
    void DisableLasers();
    void StopLaserSound();

    // authored
    float attack1RotationSpeed = 5; // degrees per second
    int attack2CirclesCount = 3;
    float attack2CirclesSpawnDelay = 0.5f;
    float attack2CirclesScaleSpeed = 3; // growth of the diameter, in units per second
    float attack2CirclesRotationSpeed = 3;
    float attack2CirclesCircleLifetimeInSecs = 10;
    SBundleLink circleTemplate;
    EEnemyWeapon laserGun = EEnemyWeapon::BossElectroLaser;
    EEnemyWeapon circleGun = EEnemyWeapon::BossElectroCircle;

    CRunningAction<CAgentActionRotate> rotate{*this};
    std::optional<float> lasersEndTime; // state time
    RoutineHandle laserRoutine, circleRoutine;
    AimLines signs;
    float rotationSpeedMod = 0; // direction of the rotation
    bool attack1StopSoundPlying = false;
};
