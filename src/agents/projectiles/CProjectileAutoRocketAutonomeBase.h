#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A homing rocket that only sees enemies ahead of it, and never flies back past its start.
class CProjectileAutoRocketAutonomeBase : public CProjectileKinetic {
    DESCRIBED(CProjectileAutoRocketAutonomeBase)

public:
    void InitWithDir(const SShot& shot) override;

protected:
    void OnRicoched(CAgent& next) override;
    bool IsInView(CAgent& agent) const;
    void TurnTo(const CAgent& agent, float step);

    Vec3 startDir, startPos; // of the launch or the last bounce
};
