#pragma once
#include "data/records/CConfigEnemyWeaponBase.h"

class BuildReport;

class CConfigEnemyWeapon : public CConfigEnemyWeaponBase {
    DESCRIBED(CConfigEnemyWeapon)

public:
    void OnBuild(BuildReport& report);

    float damage = 0;
    int projectileBouncesCount = 0;
    int projectilePiercingsCount = 0;
};
