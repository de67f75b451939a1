#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A splinter of something that burst.
class CProjectileShrapnel final : public CProjectileKinetic {
    DESCRIBED(CProjectileShrapnel)
};
