/*
 * Defines the message pair for the arena state. The request adds no data. The response covers the
 * current season, the position and reward of the last one, and the events.
 */
#pragma once
#include "data/ids/EArenaLeague.h"
#include "data/ids/ERewardId.h"
#include "net/records/CTransportArenaEvent.h"
#include "net/wire/CHitBase.h"

// Requests the player's state in the arena.
class CGetArenaDataRequest final : public CHitRequestTokenBased {
    DESCRIBED(CGetArenaDataRequest)

public:
    CGetArenaDataRequest() : CHitRequestTokenBased(EHit::GetArenaDataRequest) {}
};

class CGetArenaDataResponse final : public CHitResponseBase {
    DESCRIBED(CGetArenaDataResponse)

public:
    CGetArenaDataResponse() : CHitResponseBase(EHit::GetArenaDataResponse) {}

    int playerPosition = 0;
    int playerPositionLastSeason = 0;
    // None unless filled in. CArenaRewardClaimRequest is the message that collects the last
    // season's reward.
    ERewardId lastSeasonReward = ERewardId::None;
    EArenaLeague league = EArenaLeague::None;
    std::vector<CTransportArenaEvent> actualEvents;
    int64_t seasonExpirationTime = 0;
    int trophies = 0;
    int64_t dailyEventsRefreshDate = 0;
    bool arenaDisabled = false;
};
