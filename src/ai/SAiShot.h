#pragma once
#include "platform/maths/Maths.h"
#include <functional>
#include <vector>

class IProjectile;
enum class EEnemyWeapon : int32_t;

// One shot as somebody orders it who thinks for himself.
struct SAiShot {
    EEnemyWeapon weapon = {};
    Vec3 direction = {};
    Vec3 origin = {};
    float delay = 0;
    Vec3 target = {};         // of what is thrown
    float hiddenDistance = 0; // passed before it shows
    uint32_t sound = 0;
    int shootPoint = 0;
    bool muzzle = false;
    std::function<void(IProjectile&)> onDestroy = nullptr; // when the shot ends; its shooter may have fallen before
    std::vector<Vec3> path = {};                           // of what flies from point to point
};
