/*
 * Adds damage and the numbers of bounces and piercings to the base weapon, and a check on build.
 */
#pragma once
#include "data/records/CConfigEnemyWeaponBase.h"

class BuildContext;

class CConfigEnemyWeapon : public CConfigEnemyWeaponBase {
    DESCRIBED(CConfigEnemyWeapon)

public:
    void OnBuild(BuildContext& context);

    float damage = 0;
    int projectileBouncesCount = 0;
    int projectilePiercingsCount = 0;
};
