#pragma once
#include "ai/states/CEnemyStateBlindMove.h"

// Runs parallel to the walls and turns after each movement. Attacks a hero who is in its path.
class CEnemyStatePatrolInStraighLines final : public CEnemyStateBlindMove {
    DESCRIBED(CEnemyStatePatrolInStraighLines)

public:
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;
    static Vec3 GetGuarantedStraightDir(Vec3 input); // the nearest of the four axis directions

protected:
    Vec3 GetMovePos() override;

private:
    void TryCharge();
    Vec3 GetRandDir(Vec3 currentDir) const;
};
