#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/seasons/ESeason.h"

// Decoration for a season: its object is shown only during that season.
class CSeasonActivator final : public CExtendedBehaviour {
    DESCRIBED(CSeasonActivator)

public:
    static ESeason ActiveSeason();
    void TrySetActive();

private:
    // authored
    ESeason season = ESeason::None;
};
