#pragma once
#include "agents/projectiles/CProjectileBalistics.h"

// What the evilian throws at whoever stands before him. It bursts where it ends.
class CBossEvilianCircle final : public CProjectileBalistics {
    DESCRIBED(CBossEvilianCircle)
};
