#pragma once
#include "platform/core/Enum.h"
#include "platform/maths/Maths.h"

// The direction in which a tutorial arrow points.
ENUM(EtutorialArrowRotation, int32_t, None = 0, Up = 1, Right = 2, Down = 3, Left = 4)

// Position and rotation of an arrow beside its target. The arrow's image points down.
struct SArrow {
    Vec2 side; // from the target's centre
    float turn;
};
constexpr SArrow ArrowOf(EtutorialArrowRotation type) {
    switch (type) {
    case EtutorialArrowRotation::Up:
        return {{0, -1}, 180};
    case EtutorialArrowRotation::Right:
        return {{-1, 0}, 90};
    case EtutorialArrowRotation::Left:
        return {{1, 0}, -90};
    default:
        return {{0, 1}, 0};
    }
}

constexpr EtutorialArrowRotation OppositeOf(EtutorialArrowRotation type) {
    using enum EtutorialArrowRotation;
    return type == Up ? Down : type == Down ? Up : type == Left ? Right : type == Right ? Left : None;
}
