#include "agents/FallDirection.h"
#include "battle/CObjectLayer.h"
#include "platform/physics/Physics.h"

Vec3 FallDirection(Vec3 feet, Vec3 wanted, float length) {
    const float halfWidth = length / 3;
    const Vec3 from = feet + Vec3{0, 1, 0};
    auto isFree = [&](Vec3 direction) {
        for (float side : {-halfWidth, 0.0f, halfWidth})
            if (Physics::IsBlocked(from, from + direction * length + RotateY(direction, 90) * side,
                                   CObjectLayerMask::StaticGeometry()))
                return false;
        return true;
    };
    for (float angle : {0.0f, 45.0f, -45.0f, 90.0f, -90.0f, 135.0f, -135.0f, 180.0f})
        if (const Vec3 direction = RotateY(wanted, angle); isFree(direction))
            return direction;
    return wanted;
}
