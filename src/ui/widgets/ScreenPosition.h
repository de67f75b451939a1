#pragma once
#include "platform/maths/Maths.h"

class Camera;

// Projects a world position to the screen. x and y in pixels, independent of the camera's resolution; z is the distance
// in front of the camera, not positive behind it.
Vec3 ScreenPosition(const Camera& camera, const Vec3& point);
