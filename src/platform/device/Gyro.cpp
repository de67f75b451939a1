/*
 * Reports the profile's turning rate as the gyroscope's reading, or zero while disabled or not
 * available.
 */
#include "platform/device/Gyro.h"
#include "platform/device/Device.h"

namespace {
bool enabled = false;
}

bool Gyro::IsAvailable() { return Device::Profile().hasGyro; }

void Gyro::SetEnabled(bool isEnabled) { enabled = isEnabled; }

Vec3 Gyro::Rate() { return enabled && IsAvailable() ? Device::Profile().turning : Vec3{}; }
