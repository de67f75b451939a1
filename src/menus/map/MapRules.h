// Rules of the map, as plain functions.
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "data/ids/EChapterId.h"
#include <optional>

struct CLocalInfoPlayerProgress;

namespace MapRules {
int EnergyFor(bool isHeroMode, EArenaEvent event);
// The selected chapter, or for an arena event the highest one of the league that the player has reached.
EChapterId ChapterFor(EArenaEvent event, EArenaLeague league);
// A chapter offers hero battles as soon as the player has reached the chapter this many after it.
constexpr int chaptersToHeroBattle = 2;
bool OffersHeroBattle(EChapterId selected, EChapterId highest);
// The chapter after a swipe; none at either end.
std::optional<EChapterId> Neighbour(EChapterId shown, bool up);

// The first room or hero level of a chapter with an unclaimed reward; -1: none.
int UnclaimedRoom(EChapterId chapter, bool onlyCrates = false);
int UnclaimedHeroLevel(EChapterId chapter, bool onlyCrates = false);
inline bool HasUnclaimedReward(EChapterId chapter) {
    return UnclaimedRoom(chapter) >= 0 || UnclaimedHeroLevel(chapter) >= 0;
}

// Progress through the rooms of a chapter
struct SRooms {
    int all = 0;
    int cleared = 0;
    int points = 0; // points on the progress bar: one per group of rooms except the last
    float Fill() const { return FillAt(cleared); }
    float FillAt(int room) const; // 0 to 1; never so close to an end that it looks empty or full
};
SRooms RoomsOf(EChapterId chapter, const CLocalInfoPlayerProgress& progress, int roomsPerPoint);
} // namespace MapRules
