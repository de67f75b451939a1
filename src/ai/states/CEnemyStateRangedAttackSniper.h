#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/CRunningAction.h"
#include "ai/states/CEnemyStateRangedAttack.h"
#include "battle/view/ELaserLineType.h"

// Shows by a line where his shot will go. It follows the hero for a while, stands still, and goes when the shot leaves.
class CEnemyStateRangedAttackSniper : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackSniper)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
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
    int bouncesCount = 0;            // of each line, off the walls
    float stateStartDelay = 0;       // before he winds up
    float rayFollowDuration = 0;     // then the line stands still
    std::vector<float> rayAngles{0}; // a line and a shot each, in degrees
    ELaserLineType laserLineType = ELaserLineType::Normal;

    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    Vec3 targetFirePos;
    std::vector<std::optional<int>> activeRayGuid; // of each angle
};
