#pragma once
#include "platform/core/Describe.h"
#include <span>
#include <vector>

// How much scrap the room of a round drops.
struct SRoomScrapReward {
    DESCRIBED(SRoomScrapReward)
    int roomId = 0; // the round, from 1
    int scrapReward = 0;
};

// Spreads a run's scrap: half over a third of the plain rooms, half over the bosses, later ones first.
// First the bosses' rooms, then the others.
std::vector<SRoomScrapReward> PlanScrap(int total, std::span<const int> plainRooms, std::span<const int> bossRooms);
