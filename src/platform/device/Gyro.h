// How the phone is being turned.
#pragma once
#include "platform/maths/Maths.h"

namespace Gyro {
bool IsAvailable();
void SetEnabled(bool enabled);
void SetInterval(float seconds);
Vec3 Rate(); // radians a second about the phone's axes
} // namespace Gyro
