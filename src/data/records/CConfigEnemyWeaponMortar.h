#pragma once
#include "data/records/CConfigEnemyWeaponExplodable.h"

// Flies high and shows first where it will land.
class CConfigEnemyWeaponMortar final : public CConfigEnemyWeaponExplodable {
    DESCRIBED(CConfigEnemyWeaponMortar)

public:
    float markerDisplayDelay = 0;
    float markerDisplayDuration = 0;
};
