#pragma once
#include "data/CConfigStaticProfileBase.h"

class CConfigStaticProfile final : public CConfigStaticProfileBase {
public:
    CConfigStaticProfile();

    // 0 from the last level on.
    static int GetXpNeededForNextLevel(int currentLevel);
};
