#pragma once
#include "platform/maths/Maths.h"

class Figure;

// The direction that a dying fighter must face so that his body and his gun lie neither in walls nor on water, as far
// as possible. Of equally good ones, the closest to `forward`.
Vec3 FallDirection(const Figure& body, Vec3 feet, Vec3 forward);
