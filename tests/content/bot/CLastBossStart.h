#pragma once
#include "engine/CExtendedBehaviour.h"

class CChapterStart;
class CBot;
class CGameController;
class CRoomGrid;

// Starts a battle at the last boss of a chapter, with the gear that the chapter requires, the abilities of a typical
// run and a random share of health, and prints how the fight went. The program's seed selects chapter and behaviour:
// 7000 is chapter 7 with a bot that dodges, 107000 to 607000 let the hero stand still at six positions, 707000 is a
// slow bot, and 807000 one that only walks along a wall. 7020 is the boss of the chapter's room 20. Each further
// million changes the random values.
class CLastBossStart final : public CExtendedBehaviour {
    DESCRIBED(CLastBossStart)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Enter(CGameController& game);
    void SelectLastHall(CGameController& game, int rooms) const;
    Vec3 FindPosition(const CRoomGrid& hall) const;
    void CheckFight(CGameController& game);
    void PrintResult(const char* how) const;

    // authored
    Ref<CChapterStart> start;
    std::vector<Ref<CBot>> bots; // dodging, slow, and pacing
    int abilities = 15;          // in the last room; proportionally fewer in earlier ones

    int round = 0;
    size_t behaviour = 0, variant = 0;
    bool hasEntered = false;
    std::string boss; // empty until the fight begins
    float fightStart = 0, lastHealth = 0, lostHealth = 0;
};
