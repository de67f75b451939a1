#pragma once
#include "platform/maths/Maths.h"
#include <functional>
#include <vector>

class IProjectile;
enum class EEnemyWeapon : int32_t;

// Parameters of one shot by an AI fighter.
struct SAiShot {
    EEnemyWeapon weapon = {};
    Vec3 direction = {};
    Vec3 origin = {};
    float delay = 0;
    Vec3 target = {};         // for thrown and falling projectiles
    float hiddenDistance = 0; // flown before the projectile becomes visible
    uint32_t sound = 0;
    int shootPoint = 0;
    bool muzzle = false;
    std::function<void(IProjectile&)> onDestroy = nullptr; // when the projectile ends; its shooter may be dead by then
    std::vector<Vec3> path = {};                           // for projectiles that fly from point to point
};
