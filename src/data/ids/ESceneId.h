#pragma once
#include "platform/core/Enum.h"

// The scenes that the game loads.
ENUM(ESceneId, int32_t, None = 0, MainMenu = 1, Blank = 2, ConnectingScreen = 3, Chapter1 = 4, Chapter2 = 5,
     Tutorial = 6, Chapter3 = 7, Chapter4 = 8, Chapter5 = 9, Chapter6 = 10, Chapter7 = 11, Chapter8 = 12, Chapter9 = 13,
     Chapter10 = 14, Chapter11 = 15, Chapter12 = 16, CrateOpening = 100)
