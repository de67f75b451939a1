/*
 * The game's actual start values, and the experience curve, which needs no object.
 */
#pragma once
#include "data/CConfigStaticProfileBase.h"

class CConfigStaticProfile final : public CConfigStaticProfileBase {
public:
    CConfigStaticProfile();

    // 0 at the highest level.
    static int GetXpNeededForNextLevel(int currentLevel);
};
