#pragma once
#include "data/records/CConfigEnemyWeaponExplodable.h"

// Flies in a high arc. The position of impact is marked beforehand.
class CConfigEnemyWeaponMortar final : public CConfigEnemyWeaponExplodable {
    DESCRIBED(CConfigEnemyWeaponMortar)

public:
    float markerDisplayDelay = 0;
    float markerDisplayDuration = 0;
};
