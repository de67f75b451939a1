/*
 * Numbers the champions, with None as 0; the uint8_t leaves room for numbers up to 255.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EChampionId, uint8_t, None = 0, Champ1YoungPriest = 1, Champ2Artemis = 2, Champ3Policeman = 3, Champ4Press = 4,
     Champ5Boss = 5, Champ6Artyom = 6, Champ7Robot = 7, Champ8Tanja = 8, Champ9LoneWolf = 9, Champ10TheGhost = 10,
     Champ11Tony = 11, Champ12E12 = 12, Champ13Exorcist = 13, Champ14Samurai = 14, Champ15GoldenMan = 15)
