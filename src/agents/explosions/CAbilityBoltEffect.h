#pragma once
#include "agents/explosions/CAbilityElectricBase.h"

// Lightning from an enemy that the hero's bolts have hit to other enemies nearby.
class CAbilityBoltEffect final : public CAbilityElectricBase {
    DESCRIBED(CAbilityBoltEffect)

public:
    // One bolt to each living enemy near `position` that `body` can see, and one to `body` itself.
    static void FireFrom(const CAgent& body, Vec3 position);

protected:
    void OnHit() override { DealDamage(0.13f); }
};
