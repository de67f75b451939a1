#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A fragment of an explosion.
class CProjectileShrapnel final : public CProjectileKinetic {
    DESCRIBED(CProjectileShrapnel)
};
