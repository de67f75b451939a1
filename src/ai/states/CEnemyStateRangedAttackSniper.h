#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/CRunningAction.h"
#include "ai/states/CEnemyStateRangedAttack.h"
#include "battle/view/ELaserLineType.h"

// Shows a line along which it will fire. The line follows the hero for a while, stops, and disappears with the shot.
class CEnemyStateRangedAttackSniper : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackSniper)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    size_t ShootPoints() const override { return rayAngles.size() + 1; } // the first one is for aiming
    void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const override;

protected:
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;
    std::optional<SAim> GetFireTarget(int projectileId) override;
    void RedrawRay();
    void ClearRay();

private:
    void FireAlongRays();

    // authored
    int bouncesCount = 0;            // bounces of each line off the walls
    float stateStartDelay = 0;       // seconds before the wind-up
    float rayFollowDuration = 0;     // seconds; then the line stops
    std::vector<float> rayAngles{0}; // degrees; one line and one shot for each
    ELaserLineType laserLineType = ELaserLineType::Normal;

    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    Vec3 targetFirePos;
    std::vector<std::optional<int>> activeRayGuid; // one for each angle
};
