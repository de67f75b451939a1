#pragma once
#include "agents/explosions/CAbilityElectricBase.h"

// One bolt of a chain lightning.
class CAbilityElectricDischarge final : public CAbilityElectricBase {
    DESCRIBED(CAbilityElectricDischarge)

protected:
    void OnHit() override { DealDamage(0.2f); }
};
