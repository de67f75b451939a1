/*
 * Compile-time Vec2 constants for directions and common values; y points up.
 */
#pragma once
#include "platform/maths/Maths.h"

namespace CVector2 {
constexpr Vec2 zero{0, 0}, one{1, 1}, right{1, 0}, left{-1, 0}, up{0, 1}, down{0, -1}, half{0.5f, 0.5f};
}
