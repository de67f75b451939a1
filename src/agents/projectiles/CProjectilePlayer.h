#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A hunter's bullet.
class CProjectilePlayer final : public CProjectileKinetic {
    DESCRIBED(CProjectilePlayer)
};
