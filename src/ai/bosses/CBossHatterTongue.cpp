/*
 * Switches the tongue on and off, and while it is on lets the pimples grow and checks for contact
 * at a fixed beat. OnUpdate does both, and DealDamage relies on the public WillHurt test. The
 * owner from Init supplies the damage value.
 */
#include "ai/bosses/CBossHatterTongue.h"
#include "ai/CAgentEnemy.h"
#include "ai/bosses/CBossHatterPimple.h"
#include "battle/Battle.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CBossHatterTongue, CExtendedBehaviour)
    FIELDS(pimples, damagePositions, meshRenderer, damageRadius)
    ATTRIBUTES(NEEDED(meshRenderer))
END

void CBossHatterTongue::Init(CAgentEnemy& newOwner) {
    owner = &newOwner;
    isActive = false;
    for (const Ref<CBossHatterPimple>& pimple : pimples)
        pimple->Init(newOwner);
}

void CBossHatterTongue::OnEnemySpawn() { OnTongueAttack(false); }

// The pimples disappear with the tongue.
void CBossHatterTongue::OnTongueAttack(bool active) {
    isActive = active;
    meshRenderer->SetEnabled(active);
    if (!active)
        for (const Ref<CBossHatterPimple>& pimple : pimples)
            pimple->OnPimpleAttack(false);
}

void CBossHatterTongue::OnPimpleAttack(int id) {
    // An id outside the list throws; a negative one becomes a huge index and throws too.
    CBossHatterPimple& pimple = *pimples.at(static_cast<size_t>(id));
    // A pimple that already grows is left alone, or its size would jump back.
    if (!pimple.IsActive())
        pimple.OnPimpleAttack(true);
}

bool CBossHatterTongue::WillHurt(Vec3 position, float) const {
    // The time ahead is ignored: the answer holds for the tongue as it is now.
    return isActive && std::ranges::any_of(damagePositions, [&](const Ref<Transform>& zone) {
               return SqrLength(zone->Position() - position) < damageRadius * damageRadius;
           });
}

void CBossHatterTongue::OnUpdate() {
    if (!isActive)
        return;
    for (const Ref<CBossHatterPimple>& pimple : pimples)
        pimple->UpdateRenderer();
    if (stateTime > DAMAGE_TICK) {
        DealDamage();
        // Restarts even if nobody was touched, so contact counts only at the beat, every 0.75
        // seconds or slightly more.
        stateTime = 0;
    }
    stateTime += Time::Delta();
}

void CBossHatterTongue::DealDamage() const {
    CAgent* hero = CurrentBattle::Hero();
    auto* touch = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossHatterTongueCollision);
    if (hero && touch && WillHurt(hero->CenterPoint(), 0))
        hero->DoExternalDamage(Truncate(touch->damage));
}
