#pragma once
#include "platform/core/Describe.h"
#include "platform/device/SystemLanguage.h"
#include "platform/maths/Maths.h"

// The simulated phone. `device.json` in the data folder and tests can change it.
struct DeviceProfile {
    DESCRIBED(DeviceProfile)

    Vec2 screen{1080, 1920}; // pixels
    float notch = 0;         // height of the unusable areas at the top and bottom edge, in pixels
    float homeBar = 0;
    float refreshRate = 60;

    bool isMobile = true;
    bool hasGyro = false;
    Vec3 turning; // reading of the gyroscope, in radians per second
    int apiLevel = 33;
    int memoryMb = 6144;
    std::string appId = "com.vandrel.game";
    std::string installer = "com.android.vending";
    std::string uniqueId; // empty: a random id that is created at the first start

    SystemLanguage language = SystemLanguage::English;
    std::string localeCode = "en";
};
