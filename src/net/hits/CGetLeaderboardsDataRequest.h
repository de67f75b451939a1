/*
 * Defines the message pair that fetches the leaderboard. The request adds no data, so it can't ask
 * for a certain range.
 */
#pragma once
#include "net/records/CTransportLeaderboardPlayer.h"
#include "net/wire/CHitBase.h"

// Requests the arena's leaderboard.
class CGetLeaderboardsDataRequest final : public CHitRequestTokenBased {
    DESCRIBED(CGetLeaderboardsDataRequest)

public:
    CGetLeaderboardsDataRequest() : CHitRequestTokenBased(EHit::GetLeaderboardsDataRequest) {}
};

class CGetLeaderboardsDataResponse final : public CHitResponseBase {
    DESCRIBED(CGetLeaderboardsDataResponse)

public:
    CGetLeaderboardsDataResponse() : CHitResponseBase(EHit::GetLeaderboardsDataResponse) {}

    std::vector<CTransportLeaderboardPlayer> players; // sorted by rank
    // Sent apart from the list, so the player needn't be searched for in it.
    int playerPosition = 0;
};
