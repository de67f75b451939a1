#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/seasons/ESeason.h"

// Decoration of one season: its object is shown exactly while that season is on.
class CSeasonActivator final : public CExtendedBehaviour {
    DESCRIBED(CSeasonActivator)

public:
    static ESeason ActiveSeason();
    void TrySetActive();

private:
    // authored
    ESeason season = ESeason::None;
};
