/*
 * Declares the concrete journey, whose constructor sets up its rewards.
 */
#pragma once
#include "data/CConfigStaticTreasureJourneyBase.h"

class CConfigStaticTreasureJourney final : public CConfigStaticTreasureJourneyBase {
public:
    CConfigStaticTreasureJourney();
};
