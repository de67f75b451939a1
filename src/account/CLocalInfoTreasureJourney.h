#pragma once
#include "net/records/CTransportTreasureJourney.h"

// How far today's treasure journey has come.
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
