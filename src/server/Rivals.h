#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "net/records/CTransportLeaderboardPlayer.h"
#include <cstdint>
#include <vector>

// Computer-made opponents in the arena. They aren't stored: league, season and number determine how a rival does all
// week, so that trophies never decrease. A season is identified by its end.
namespace Rivals {
std::vector<EArenaEvent> EventsOf(EArenaLeague league, int64_t dayEnd); // the same for all players

// 1 is the best rank; ahead of rivals with equal trophies; 0 without trophies.
int RankOf(EArenaLeague league, int64_t seasonEnd, int trophies, int64_t now);
inline constexpr int lowestRank = 1201;

// The top 100, including the player if he is among them, and his rank.
struct SBoard {
    std::vector<CTransportLeaderboardPlayer> players;
    int rank = 0;
};
SBoard BoardOf(EArenaLeague league, int64_t seasonEnd, int64_t now, const CTransportLeaderboardPlayer& player);
} // namespace Rivals
