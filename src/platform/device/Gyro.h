// The phone's gyroscope.
#pragma once
#include "platform/maths/Maths.h"

namespace Gyro {
bool IsAvailable();
void SetEnabled(bool enabled);
void SetInterval(float seconds);
Vec3 Rate(); // angular velocity in radians per second, about the phone's axes
} // namespace Gyro
