/*
 * Gives the champion's bullet a type of its own; its behaviour is that of CProjectileKinetic.
 */
#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A champion's bullet.
class CProjectilePlayer final : public CProjectileKinetic {
    DESCRIBED(CProjectilePlayer)
};
