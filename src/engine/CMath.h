#pragma once
#include <cmath>

namespace CMath {
// The result must fit into an int.
inline int FloorToInt(double value) { return static_cast<int>(std::floor(value)); }
// Computed in double precision.
inline float Pow(float value, float exponent) {
    return static_cast<float>(std::pow(static_cast<double>(value), static_cast<double>(exponent)));
}
} // namespace CMath
