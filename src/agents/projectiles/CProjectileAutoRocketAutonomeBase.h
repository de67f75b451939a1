#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A rocket that seeks whom it sees before it, and never turns back past the place it came from.
class CProjectileAutoRocketAutonomeBase : public CProjectileKinetic {
    DESCRIBED(CProjectileAutoRocketAutonomeBase)

public:
    void InitWithDir(const SShot& shot) override;

protected:
    void OnRicoched(CAgent& next) override;
    bool IsInView(CAgent& agent) const;
    void TurnTo(const CAgent& agent, float step);

    Vec3 startDir, startPos; // of the launch
};
