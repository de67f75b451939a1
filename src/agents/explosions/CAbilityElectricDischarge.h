#pragma once
#include "agents/explosions/CAbilityElectricBase.h"

// Leaps from enemy to enemy.
class CAbilityElectricDischarge final : public CAbilityElectricBase {
    DESCRIBED(CAbilityElectricDischarge)

public:
    void Init(Vec3 source, CAgent* target, std::function<void()> onHit = nullptr) override;

protected:
    void OnHit() override { Strike(0.2f); }
};
