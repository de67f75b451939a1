/*
 * Compile-time Vec3 constants; x points right, y up and z forward.
 */
#pragma once
#include "platform/maths/Maths.h"

namespace CVector3 {
constexpr Vec3 zero{0, 0, 0}, one{1, 1, 1}, right{1, 0, 0}, left{-1, 0, 0}, up{0, 1, 0}, down{0, -1, 0}, back{0, 0, -1},
    forward{0, 0, 1}, half{0.5f, 0.5f, 0.5f};
}
