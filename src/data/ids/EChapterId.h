#pragma once
#include "platform/core/Enum.h"

// The chapters of the campaign. ComingSoon can't be played: it is the position behind the last chapter on the map.
ENUM(EChapterId, int32_t, None = 0, Chapter1 = 1, Chapter2 = 2, Chapter3 = 3, Chapter4 = 4, Chapter5 = 5, Chapter6 = 6,
     Chapter7 = 7, Chapter8 = 8, Chapter9 = 9, Chapter10 = 10, Chapter11 = 11, Chapter12 = 12, ComingSoon = 10000,
     Tutorial = 10001)
