#pragma once
#include "net/records/CTransportLeaderboardPlayer.h"
#include "net/wire/CHitBase.h"

// Asks for the best of the arena.
class CGetLeaderboardsDataRequest final : public CHitRequestTokenBased {
    DESCRIBED(CGetLeaderboardsDataRequest)

public:
    CGetLeaderboardsDataRequest() : CHitRequestTokenBased(EHit::GetLeaderboardsDataRequest) {}
};

class CGetLeaderboardsDataResponse final : public CHitResponseBase {
    DESCRIBED(CGetLeaderboardsDataResponse)

public:
    CGetLeaderboardsDataResponse() : CHitResponseBase(EHit::GetLeaderboardsDataResponse) {}

    std::vector<CTransportLeaderboardPlayer> players; // in the order of their rank
    int playerPosition = 0;
};
