#pragma once
#include "platform/maths/Maths.h"

class Camera;

// Where a point of the world lies on the screen: in canvas pixels, whatever size the camera draws in, and how far it
// is in front of the camera; not above 0 behind it.
Vec3 ScreenPosition(const Camera& camera, const Vec3& point);
