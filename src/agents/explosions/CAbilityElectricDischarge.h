#pragma once
#include "agents/explosions/CAbilityElectricBase.h"

// Leaps from enemy to enemy.
class CAbilityElectricDischarge final : public CAbilityElectricBase {
    DESCRIBED(CAbilityElectricDischarge)

protected:
    void OnHit() override { Strike(0.2f); }
};
