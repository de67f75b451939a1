#pragma once
#include "engine/CExtendedBehaviour.h"

class CChapterStart;

// Arms the hunter for a measured run. The program's seed says for which chapter, and with how much of the gear that it
// asks for: 7075 is the seventh with three quarters of it. 100000 more is a short journey in its arena, 200000 sudden
// death, 300000 the race. Every further million is other luck.
class CMeasuredLoadout final : public CExtendedBehaviour {
    DESCRIBED(CMeasuredLoadout)

protected:
    void OnCreate() override;

private:
    Ref<CChapterStart> start; // authored
};
