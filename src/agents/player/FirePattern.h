#pragma once
#include "agents/actions/EMuzzleType.h"
#include "data/ids/EPlayerWeaponType.h"
#include "data/ids/EProjectileId.h"
#include <vector>

// One bullet of a shot.
struct SPlannedBullet {
    enum ESound : uint8_t { Silent, Multishot, Charged }; // played in addition to the sound of the shot

    float angle = 0;  // degrees to the right of the aim
    float offset = 0; // of the start position, to the left
    float delay = 0;
    float force = 0;
    float damageMod = 1;
    EProjectileId projectileId = EProjectileId::None;
    EMuzzleType muzzle = EMuzzleType::Standard;
    ESound startSound = Silent;
    bool isHoming = false;    // rockets turn to the target; other bullets fly straight
    bool opensVolley = false; // first of a row side by side: shows the muzzle flash
};

struct SShotPlan {
    EPlayerWeaponType weaponType = EPlayerWeaponType::Kinetic;
    EProjectileId projectileId = EProjectileId::None;       // the weapon's own
    EProjectileId overrideProjectile = EProjectileId::None; // for a fully charged shot
    EMuzzleType muzzle = EMuzzleType::Standard;             // of the main volley
    float force = 0;
    float damageMod = 1;
    float multishotDamageMod = 1; // of the volleys that follow

    // copies of each ability
    int multishot = 0, frontBullets = 0, diagonalBullets = 0, sideBullets = 0, rearBullets = 0;
};

// In the order in which they are fired.
void PlanShot(const SShotPlan& plan, std::vector<SPlannedBullet>& bullets);
