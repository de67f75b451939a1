#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

// Fires a fan of shots at slightly different times.
class CEnemyStateRangedAttackHunter final : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackHunter)

public:
    void OnStateStart() override;

protected:
    uint32_t GetSoundId() const override { return 0; } // one sound for all shots, at the start
    std::optional<SAim> GetFireTarget(int projectileId) override;
    float GetDelayBetweenShoots(int projectileId) const override;
};
