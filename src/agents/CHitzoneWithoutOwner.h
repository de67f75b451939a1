#pragma once
#include "agents/CHitzone.h"

// Hitbox of scenery (walls, crates, tombs): stops projectiles, takes no damage.
class CHitzoneWithoutOwner final : public CHitzone {
    DESCRIBED(CHitzoneWithoutOwner)

public:
    void SetHitZone(IIHaveHitZone*) override {}
    void Init(IIHaveHitZone*) override {}
};
