/*
 * Keeps the base class's charge and varies the animation names and the following state through
 * IsFirst(). That answer comes from a count which OnStateStart advances, so it describes the
 * current run only after that call.
 */
#pragma once
#include "ai/states/CEnemyStateChargeAttack.h"

// Two charges in a row, each with its own animations.
class CEnemyStateChargeAttackDouble final : public CEnemyStateChargeAttack {
    DESCRIBED(CEnemyStateChargeAttackDouble)

public:
    void GoToState(EEnemyStateId state) override;
    void OnStateStart() override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

protected:
    const char* GetAttackAnimName() override { return IsFirst() ? "Attack" : "Attack2"; }
    const char* GetAttackStopAnimName() override { return IsFirst() ? "AttackEnd" : "Attack2End"; }

private:
    bool IsFirst() const;
};
