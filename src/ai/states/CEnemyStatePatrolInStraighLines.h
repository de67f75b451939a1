#pragma once
#include "ai/states/CEnemyStateBlindMove.h"

// Runs along the walls' directions and turns off at each leg. Whoever steps into his way is attacked.
class CEnemyStatePatrolInStraighLines final : public CEnemyStateBlindMove {
    DESCRIBED(CEnemyStatePatrolInStraighLines)

public:
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;
    static Vec3 GetGuarantedStraightDir(Vec3 input); // one of the four directions of the world

protected:
    Vec3 GetMovePos() override;

private:
    void TryCharge();
    Vec3 GetRandDir(Vec3 currentDir) const;
};
