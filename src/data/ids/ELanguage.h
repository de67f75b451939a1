#pragma once
#include "platform/core/Enum.h"

// The languages that the game speaks.
ENUM(ELanguage, int32_t, None = 0, Cs = 1, En = 2, De = 3, Es = 4, Pt_Br = 5, Ru = 6, Fr = 7, It = 8, Pl = 9, Id = 10,
     Tr = 11, Ko = 12, Jp = 13, Hi = 14, Cn = 15)
