#pragma once
#include "agents/projectiles/CProjectileBalistics.h"

// A projectile that the evilian throws at a hero in front of it. It splits where it lands.
class CBossEvilianCircle final : public CProjectileBalistics {
    DESCRIBED(CBossEvilianCircle)
};
