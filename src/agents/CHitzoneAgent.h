#pragma once
#include "agents/CHitzone.h"
#include "data/ids/EParticleId.h"

// Hitbox of a fighter, with blood effects.
class CHitzoneAgent final : public CHitzone {
    DESCRIBED(CHitzoneAgent)

public:
    void DoImpactParticle(Vec3 position, Vec3 normal) override;

private:
    EParticleId impactParticle = EParticleId::BloodImpact; // authored
};
