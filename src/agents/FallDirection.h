#pragma once
#include "platform/maths/Maths.h"

// The direction closest to `wanted` in which a dead body of this length touches no wall, which would hide it.
Vec3 FallDirection(Vec3 feet, Vec3 wanted, float length);
