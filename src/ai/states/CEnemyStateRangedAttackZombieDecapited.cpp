/*
 * Adds a roar to the start of a ranged attack and a second round of shots to the end of its
 * projectile, fired from the place where that projectile was destroyed.
 */
#include "ai/states/CEnemyStateRangedAttackZombieDecapited.h"
#include "agents/projectiles/CProjectileBase.h"
#include "ai/AiSounds.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CEnemyStateRangedAttackZombieDecapited, CEnemyStateRangedAttack)
    FIELDS(subProjectilesCount, subWeaponId)
END

void CEnemyStateRangedAttackZombieDecapited::OnStateStart() {
    CEnemyStateRangedAttack::OnStateStart();
    PlaySound(AiSounds::roar);
}

void CEnemyStateRangedAttackZombieDecapited::OnProjectileDestroy(IProjectile& projectile) {
    // The ring needs the position that a CProjectileBase gives. For another kind of projectile
    // only the burst is heard.
    if (auto* head = dynamic_cast<CProjectileBase*>(&projectile))
        for (int i = 0; i < subProjectilesCount; i++)
            Fire({.weapon = subWeaponId,
                  .direction = Aiming::Ring({0, 0, 1}, i, subProjectilesCount),
                  .origin = head->CurrentPosition() + Vec3{0, 0.7f, 0}});
    PlaySound(AiSounds::burst);
}

// Both weapons must be listed, although subWeaponId is fired only after the first projectile is
// gone.
void CEnemyStateRangedAttackZombieDecapited::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {weapon, subWeaponId});
}
