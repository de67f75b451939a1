/*
 * Collects the muzzle flashes below a holder once, so that a shot can play them without searching.
 */
#include "ai/CAiShootPoint.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Particles.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAiShootPoint)
    SOME_FIELDS(point, muzzlesHolder)
    ATTRIBUTES(NEEDED(point))
END

void CAiShootPoint::Init() {
    // A repeated Init would otherwise list each flash twice.
    muzzleParticles.clear();
    if (muzzlesHolder)
        for (Particles* muzzle : muzzlesHolder->AllInChildren<Particles>(true))
            muzzleParticles.emplace_back(muzzle);
}

void CAiShootPoint::PlayParticle() {
    for (const Ref<Particles>& muzzle : muzzleParticles)
        if (muzzle)
            muzzle->Play(false);
}
