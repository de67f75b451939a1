#pragma once
#include "engine/CExtendedBehaviour.h"

class CChapterStart;

// Gives the hero the gear for a measured run. The program's seed selects the chapter and the percentage of the required
// gear: 7075 is chapter 7 with 75 %. 100000 more is its short journey in the arena, 200000 sudden death, 300000 the
// race. Each further million changes the random values.
class CMeasuredLoadout final : public CExtendedBehaviour {
    DESCRIBED(CMeasuredLoadout)

protected:
    void OnCreate() override;

private:
    Ref<CChapterStart> start; // authored
};
