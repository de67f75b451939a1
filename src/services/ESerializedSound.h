#pragma once
#include "platform/core/Enum.h"

// Sounds that authored traps and rooms can select.
ENUM(ESerializedSound, int32_t, None = 0, DarkNunHeal = 1, TornadoStart = 2, TornadoEnd = 3, CubeTrapStart = 4,
     CubeTrapStop = 5, SawTrapStart = 6, SawTrapStop = 7, SpiningTrapStart = 8, SpinigTrapStop = 9, WindmillStart = 10,
     WinsmillStop = 11, CampfireStart = 12, CampfireStop = 13, ClownBallonFire = 14, Molotov = 15, SlimeLinger = 16,
     BarnDoorOpen = 17, PortalDoorOpen = 18)
