/*
 * Picks evenly spaced plain rooms and deals them their half one piece at a time, then deals the
 * rest to the bosses in passes from the last to the first. If one kind of room is missing, the
 * other gets everything.
 */
#include "run/ScrapPlan.h"

DESCRIBE(SRoomScrapReward)
    FIELDS(roomId, scrapReward)
END

static void HandOut(int total, std::vector<SRoomScrapReward>& rooms) {
    for (int i = 0; i < total && !rooms.empty(); i++)
        rooms[static_cast<size_t>(i) % rooms.size()].scrapReward++;
}

std::vector<SRoomScrapReward> PlanScrap(int total, std::span<const int> plainRooms, std::span<const int> bossRooms) {
    std::vector<SRoomScrapReward> chosen, bosses;
    int count = static_cast<int>(plainRooms.size());
    if (count > 0) {
        int wanted = std::max(count / 3, 1);
        for (int i = 0; i < wanted; i++) {
            // With 12 rooms, 4 are wanted, and the shares 0, 0.25, 0.5 and 0.75 select the indexes
            // 0, 3, 6 and 9.
            float share = std::min(static_cast<float>(i) / static_cast<float>(wanted), 1.0f);
            chosen.push_back({plainRooms[static_cast<size_t>(static_cast<float>(count) * share)], 0});
        }
        int half = total / 2;
        HandOut(half, chosen);
        // The bosses get the odd piece: 7 is split into 3 and 4.
        total -= half;
    }
    // Three bosses sharing 6 pieces end with 1, 2 and 3.
    for (int round : bossRooms)
        bosses.push_back({round, 0});
    if (bosses.empty())
        HandOut(total, chosen);
    // Each pass skips one more of the first rooms, so that later bosses give more.
    for (size_t first = 0; total > 0 && !bosses.empty(); first = (first + 1) % bosses.size())
        for (size_t i = bosses.size(); i-- > first && total > 0; total--)
            bosses[i].scrapReward++;
    bosses.insert(bosses.end(), chosen.begin(), chosen.end());
    return bosses;
}
