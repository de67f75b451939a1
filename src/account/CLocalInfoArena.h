/*
 * Holds the arena season that the server last sent next to the one last seen; it counts as new
 * until SeasonSeen copies the id.
 */
#pragma once
#include "net/records/CTransportArenaInfo.h"

// The arena season as shown to the player.
struct CLocalInfoArena {
    void Replace(const CTransportArenaInfo& data) {
        CurrentSeason = data.seasonId;
        RewardReady = data.reward;
    }
    void SeasonSeen() { LastSeenSeason = CurrentSeason; }
    bool IsNewSeason() const { return CurrentSeason != LastSeenSeason; }

    int Trophies = 0;
    bool RewardReady = false;
    int64_t CurrentSeason = 0;
    int64_t LastSeenSeason = 0;
};
