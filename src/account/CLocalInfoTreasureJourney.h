/*
 * Holds a position and a final-reward flag; a full record overwrites both, while a bare index or a
 * claim leaves the flag as it was.
 */
#pragma once
#include "net/records/CTransportTreasureJourney.h"

// Progress in today's treasure journey.
struct CLocalInfoTreasureJourney {
    void Replace(const CTransportTreasureJourney& data) {
        CurrentIndex = data.CurrentIndex;
        FinalRewardClaimed = data.FinalRewardClaimed;
    }
    void Replace(int index) { CurrentIndex = index; }
    void OnClaim() { CurrentIndex++; }

    int CurrentIndex = 0;
    bool FinalRewardClaimed = false;
};
