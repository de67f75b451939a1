#pragma once
#include "engine/CExtendedBehaviour.h"

class CChapterStart;
class CFinger;
class CGameController;
class CRoomGrid;

// Leads the hunter straight into the last hall of a chapter, with the gear that it asks for, the gifts of a usual run
// and the health that such a run leaves, and tells how the fight went. The program's seed says which chapter, and
// whether a finger plays or nobody ever moves him: 7000 is the seventh with a finger, 107000 to 607000 leave him in six
// places. 7020 is the boss of its twentieth room. Every further million is other luck.
class CLastDoor final : public CExtendedBehaviour {
    DESCRIBED(CLastDoor)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Enter(CGameController& game);
    static void SeekLastHall(CGameController& game, int rooms);
    static void GiveGifts(CGameController& game, int count);
    Vec3 Stand(const CRoomGrid& hall) const;
    void Watch(CGameController& game);
    void Tell(const char* how) const;

    // authored
    Ref<CChapterStart> start;
    Ref<CFinger> finger;
    int gifts = 15; // behind the last door; fewer on the way

    int round = 0;
    size_t place = 0; // where he stays; 0: he steps aside
    bool hasEntered = false;
    std::string boss; // once the fight has begun
    float begun = 0, healthSeen = 0, lost = 0;
};
