/*
 * Places an authored particle effect after the base class's impact effects, even when doHitEffects
 * is off, since that flag returns from the base method alone.
 */
#include "agents/CHitzoneAgent.h"
#include "agents/effects/Effects.h"

DESCRIBE(CHitzoneAgent, CHitzone)
    FIELDS(impactParticle)
END

void CHitzoneAgent::DoImpactParticle(Vec3 position, Vec3 normal) {
    CHitzone::DoImpactParticle(position, normal);
    Effects::Place(impactParticle, position, normal);
}
