#pragma once
#include "platform/core/Enum.h"

// The content bundles. The enumerators must match their names.
ENUM(EBundleId, int32_t, None = 0, Equpment = 1, OrwynEngine = 2, Chapter1Core = 3, Chapter2Core = 4, TutorialCore = 5,
     MainMenuCore = 6, Chapter3Core = 7, Chapter4Core = 8, Chapter5Core = 9, Chapter6Core = 10, Chapter7Core = 11,
     Chapter8Core = 12, NotoSansCJKHi = 13, NotoSansCJKJp = 14, NotoSansCJKKo = 15, NotoSansCJKZh = 16,
     Chapter9Core = 17, FontsCore = 18, Chapter10Core = 19, Chapter11Core = 20, Chapter12Core = 21)
