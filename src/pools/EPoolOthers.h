#pragma once
#include "platform/core/Enum.h"

// Other pooled objects of a battle.
ENUM(EPoolOthers, int32_t, None = 0, MedicalKit = 1, Scrap = 2, MortarMarker = 3, AutoTurret = 4, RedDemon = 5,
     BlueDemon = 6, GreenDemon = 7, AirSupportMarker = 8, Pentagram = 9, Storm = 10, Boomerang = 11,
     BlazingBoomerang = 12, FreezingBoomerang = 13, ElectrifyingBoomerang = 14)
