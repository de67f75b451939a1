#pragma once
#include "platform/core/Describe.h"
#include <span>
#include <vector>

// The scrap that the room of a round gives.
struct SRoomScrapReward {
    DESCRIBED(SRoomScrapReward)
    int roomId = 0; // round, from 1
    int scrapReward = 0;
};

// Distributes the scrap of a run: half over a third of the normal rooms, half over the boss rooms, with more for later
// bosses. The result lists the boss rooms first.
std::vector<SRoomScrapReward> PlanScrap(int total, std::span<const int> plainRooms, std::span<const int> bossRooms);
