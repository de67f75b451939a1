/*
 * Declares a sniper attack whose shots are lasers with a limited time, and a final variant that
 * differs only in its type.
 */
#pragma once
#include "ai/states/CEnemyStateRangedAttackSniper.h"

class CAgentActionFireLaserAi;

// Fires lasers along its lines instead of projectiles.
class CEnemyStateRangedAttackSniperLaser : public CEnemyStateRangedAttackSniper {
    DESCRIBED(CEnemyStateRangedAttackSniperLaser)

public:
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void OnActionStart(CAgentAction& action) override;
    void OnActionStop(CAgentAction& action) override;

protected:
    // Called for one shot; the ray lines are cleared before the laser starts.
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;

private:
    void ClearLasers();

    // Seconds since the newest laser started, after which all listed lasers end together.
    float laserDuration = 0.2f; // authored

    // Entries leave when their action stops, or just before ClearLasers ends them.
    std::vector<CAgentActionFireLaserAi*> lasers; // while they fire
    float laserStartTime = 0;                     // of the newest laser
};

class CEnemyStateRangedAttackSniperLaserPro final : public CEnemyStateRangedAttackSniperLaser {
    DESCRIBED(CEnemyStateRangedAttackSniperLaserPro)
};
