/*
 * Spreads the hero's shields over a ring, turns that ring each frame and tests projectiles against
 * the shields' current positions. Shields are placed relative to this object's transform, so
 * turning the transform moves them all. AddShield lays out the whole ring again, because each new
 * shield changes the spacing.
 */
#include "agents/player/CPlayerShieldAbility.h"
#include "agents/effects/Effects.h"
#include "ai/Aiming.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerShieldAbility, CExtendedBehaviour)
    FIELDS(shieldTemplate)
END

constexpr float distance = 2.3f, turnSpeed = 50;
constexpr float coveredCosine = 0.9f; // about 26 degrees to both sides of a shield

void CPlayerShieldAbility::AddShield() {
    auto* shield = CBaseGame::Instance()->BundleManager()->Instantiate<Transform>(shieldTemplate, &GetTransform());
    if (!shield)
        return Log::Error("The hero's shield has no template", this);
    activeShileds.push_back(shield);
    const int count = static_cast<int>(activeShileds.size());
    for (int i = 0; i < count; i++) {
        const Vec3 direction = Aiming::Ring({0, 0, 1}, i, count);
        activeShileds[static_cast<size_t>(i)]->SetLocalPosition(direction * distance);
        activeShileds[static_cast<size_t>(i)]->SetLocalRotation(LookRotation(direction));
    }
}

void CPlayerShieldAbility::OnLateUpdate() {
    // Kept in a field and written over the transform's rotation, so the ring continues from its
    // own angle and not from one set elsewhere.
    rotation = rotation * AngleAxis(turnSpeed * Time::Delta(), {0, 1, 0});
    GetTransform().SetRotation(rotation);
}

bool CPlayerShieldAbility::TryReflectProjectile(Vec3 direction) {
    // Reversed to point to where the projectile came from, like the direction from the hero to a
    // shield. Flight along {0, 0, -1} gives {0, 0, 1}: a shield on that side has a cosine of 1 and
    // blocks, one at a right angle has 0 and doesn't.
    Vec3 source = Normalized(direction) * -1.0f;
    for (const Ref<Transform>& shield : activeShileds) {
        Vec3 side = Normalized(shield->Position() - Position());
        if (Dot(side, source) <= coveredCosine)
            continue;
        Effects::Place(EParticleId::ImpactSparks, shield->Position() + Vec3{0, 1, 0}, side);
        return true;
    }
    return false;
}
