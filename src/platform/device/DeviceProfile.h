#pragma once
#include "platform/core/Describe.h"
#include "platform/device/SystemLanguage.h"
#include "platform/maths/Maths.h"

// The phone that the game believes it runs on. `device.json` in the data folder changes it, and so do tests.
struct DeviceProfile {
    DESCRIBED(DeviceProfile)

    Vec2 screen{1080, 1920}; // pixels
    float notch = 0;         // pixels at the top and at the bottom that the phone keeps for itself
    float homeBar = 0;
    float refreshRate = 60;

    bool isMobile = true;
    bool hasGyro = false;
    Vec3 turning; // what the gyroscope says, radians a second
    int apiLevel = 33;
    int memoryMb = 6144;
    std::string appId = "com.vandrel.game";
    std::string installer = "com.android.vending";
    std::string uniqueId; // empty: one that is made at the first run

    SystemLanguage language = SystemLanguage::English;
    std::string localeCode = "en";
};
