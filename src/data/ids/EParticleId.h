#pragma once
#include "platform/core/Enum.h"

// Short particle effects.
ENUM(EParticleId, int32_t, None = 0, Default = 1, BloodImpact = 2, BoltEffect = 3, BlazeEffect = 4, BoltHitEffect = 5,
     FreezeEffect = 6, PoisonEffect = 7, WormExplosion = 8, ImpactGreen = 9, ElectricDischarge = 10, ImpactSparks = 11,
     ImpactBloodGreen = 12, GroundImpact = 13, GroundCrackDiver = 14)
