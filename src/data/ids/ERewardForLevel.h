#pragma once
#include "platform/core/Enum.h"

// The rewards for account levels, one for every third level.
ENUM(ERewardForLevel, int32_t, None = 0, Reward1 = 1, Reward2 = 2, Reward3 = 3, Reward4 = 4, Reward5 = 5, Reward6 = 6,
     Reward7 = 7, Reward8 = 8, Reward9 = 9, Reward10 = 10, Reward11 = 11, Reward12 = 12, Reward13 = 13, Reward14 = 14,
     Reward15 = 15, Reward16 = 16, Reward17 = 17, Reward18 = 18, Reward19 = 19, Reward20 = 20, Reward21 = 21,
     Reward22 = 22, Reward23 = 23, Reward24 = 24, Reward25 = 25, Reward26 = 26, Reward27 = 27, Reward28 = 28,
     Reward29 = 29, Reward30 = 30, Reward31 = 31, Reward32 = 32, Reward33 = 33, Reward34 = 34, Reward35 = 35,
     Reward36 = 36, Reward37 = 37, Reward38 = 38, Reward39 = 39, Reward40 = 40)
