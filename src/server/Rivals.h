#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "net/records/CTransportLeaderboardPlayer.h"
#include <cstdint>
#include <vector>

// Whom a player meets in the arena. Nobody stores them: league, season and number say how a rival fights all week, so
// that no count ever falls. A season is known by its end.
namespace Rivals {
std::vector<EArenaEvent> EventsOf(EArenaLeague league, int64_t dayEnd); // the same for everybody

// 1 is the best. Before his equals; 0 without trophies.
int PlaceOf(EArenaLeague league, int64_t seasonEnd, int trophies, int64_t now);
inline constexpr int lastPlace = 1201;

// The best ones, the player among them when he is, and his place.
struct SBoard {
    std::vector<CTransportLeaderboardPlayer> players;
    int place = 0;
};
SBoard BoardOf(EArenaLeague league, int64_t seasonEnd, int64_t now, const CTransportLeaderboardPlayer& player);
} // namespace Rivals
