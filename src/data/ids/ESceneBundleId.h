#pragma once
#include "platform/core/Enum.h"

// The bundles with scenes. Their numbers start at 1000.
ENUM(ESceneBundleId, int32_t, None = 1000, Chapter1 = 1001, CrateOpening = 1002, Chapter2 = 1003, Tutorial = 1004,
     Chapter3 = 1005, Chapter4 = 1006, Chapter5 = 1007, Chapter6 = 1008, Chapter7 = 1009, Chapter8 = 1010,
     Chapter9 = 1011, Chapter10 = 1012, Chapter11 = 1013, Chapter12 = 1014)
