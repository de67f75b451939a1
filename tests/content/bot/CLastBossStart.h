#pragma once
#include "engine/CExtendedBehaviour.h"

class CChapterStart;
class CBot;
class CGameController;
class CRoomGrid;

// Leads the hunter straight into the last hall of a chapter, with the gear that it asks for, the gifts of a usual run
// and the health that such a run leaves, and tells how the fight went. The program's seed says which chapter, and
// who plays: 7000 is the seventh with a finger that steps aside, 107000 to 607000 leave him in six places, 707000 is a
// slow finger, and 807000 one that only paces along a wall. 7020 is the boss of its twentieth room. Every further
// million is other luck.
class CLastBossStart final : public CExtendedBehaviour {
    DESCRIBED(CLastBossStart)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Enter(CGameController& game);
    void SeekLastHall(CGameController& game, int rooms) const;
    static void GiveGifts(CGameController& game, int count);
    Vec3 Stand(const CRoomGrid& hall) const;
    void Watch(CGameController& game);
    void Tell(const char* how) const;

    // authored
    Ref<CChapterStart> start;
    std::vector<Ref<CBot>> bots; // who steps aside, slowly, and who paces
    int gifts = 15;              // behind the last door; fewer on the way

    int round = 0;
    size_t habit = 0, luck = 0;
    bool hasEntered = false;
    std::string boss; // once the fight has begun
    float begun = 0, healthSeen = 0, lost = 0;
};
