// What the map decides without its scene, as plain functions.
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "data/ids/EChapterId.h"
#include <optional>

struct CLocalInfoPlayerProgress;

namespace MapRules {
int EnergyFor(bool isHeroMode, EArenaEvent event);
// The selected chapter, or for an event the highest one of its league that the player has reached.
EChapterId ChapterFor(EArenaEvent event, EArenaLeague league);
// Hero battles are offered two chapters below the highest one.
bool OffersHeroBattle(EChapterId selected, EChapterId highest);
// Where a swipe leads; none at both ends.
std::optional<EChapterId> Neighbour(EChapterId shown, bool up);

// The first room of a chapter, or the first of its hero levels, whose reward waits to be taken; -1: none does.
int UnclaimedRoom(EChapterId chapter, bool onlyCrates = false);
int UnclaimedHeroLevel(EChapterId chapter, bool onlyCrates = false);
inline bool HasUnclaimedReward(EChapterId chapter) {
    return UnclaimedRoom(chapter) >= 0 || UnclaimedHeroLevel(chapter) >= 0;
}

// The line of rooms below a chapter's name
struct SRooms {
    int all = 0;
    int cleared = 0;
    int points = 0; // one for each group of rooms but the last
    float Fill() const { return FillAt(cleared); }
    float FillAt(int room) const; // never a mere sliver at its ends
};
SRooms RoomsOf(EChapterId chapter, const CLocalInfoPlayerProgress& progress, int roomsPerPoint);
} // namespace MapRules
