/*
 * Checks on build that an enemy weapon's class, projectile type, projectile and speed fit
 * together. A mismatch is reported as a build error; the record isn't changed.
 */
#include "data/records/CConfigEnemyWeapon.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeaponMortar.h"
#include "data/records/CConfigEnemyWeaponSinus.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Format.h"

DESCRIBE(CConfigEnemyWeapon, CConfigEnemyWeaponBase)
    FIELDS(damage, projectileBouncesCount, projectilePiercingsCount)
END

// Mortars need a marker and waves an amplitude, so the class must match the trajectory.
void CConfigEnemyWeapon::OnBuild(BuildContext& context) {
    bool isMortar = dynamic_cast<CConfigEnemyWeaponMortar*>(this);
    bool isWave = dynamic_cast<CConfigEnemyWeaponSinus*>(this);
    // Checked in both directions: a mortar with another type fails, and so does the type Mortar on
    // a plain weapon.
    if (isMortar != (projectileType == EProjectileType::Mortar) || isWave != (projectileType == EProjectileType::Sin))
        context.Error(Format("{0} can't use the projectile type {1}", id, projectileType), this);
    // The type Base is exempt, so it may have no projectile and a speed of 0.
    if (projectileType != EProjectileType::Base && (projectile == EProjectileId::None || projectileSpeed <= 0))
        context.Error(Format("{0} needs a projectile and its speed", id), this);
}
