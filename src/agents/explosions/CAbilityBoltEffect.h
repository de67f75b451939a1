#pragma once
#include "agents/explosions/CAbilityElectricBase.h"

// Leaps from a body that the hero's bolts have struck to an enemy near by.
class CAbilityBoltEffect final : public CAbilityElectricBase {
    DESCRIBED(CAbilityBoltEffect)

public:
    // One to each living enemy near the place and in sight of the body that was struck, this body itself too.
    static void FireFrom(const CAgent& body, Vec3 place);

protected:
    void OnHit() override { Strike(0.13f); }
};
