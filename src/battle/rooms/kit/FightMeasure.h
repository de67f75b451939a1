// How much a fight should hold. Health counts, in that of somebody who just walks, with all that he falls apart into.
#pragma once
#include "data/ids/EChapterId.h"

class CRoomFight;

namespace FightMeasure {
// Rises up to each boss and falls back behind him. Later kinds last longer, so there may be more of them.
float Wanted(EChapterId chapter, float round);
float Held(const CRoomFight& fight);
bool IsOff(float held, float wanted); // by more than a quarter
} // namespace FightMeasure
