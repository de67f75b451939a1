#pragma once
#include "bench/fights/SPlayedFight.h"
#include <functional>
#include <vector>

class CGameController;
class CLevelController;
class CRoomControllerFight;
enum class EChapterId : int32_t;

// Lets a bot play the fights of a chapter one by one, in their rooms. Several heroes share the fights. Each has the
// gear that the chapter requires, plays in the order of the rounds, and has as many abilities as usual in each.
class FightPlayer {
public:
    // With rooms, only their fights and those for the same rounds are played, but more often.
    FightPlayer(EChapterId chapter, std::vector<std::string> rooms);

    void PlayHero(int hero, int heroes, const std::function<void(const SPlayedFight&)>& onPlayed) const;

private:
    struct SFight {
        const CRoomControllerFight* room;
        int index; // among the fights of the room
        int round;
    };
    CGameController& StartBattle(int hero) const;
    std::vector<SFight> ListFights(const CLevelController& level) const;
    void KeepRoundsOfRooms(std::vector<SFight>& fights) const;
    static void GainAbilities(CGameController& game, int round, int& gained);
    static void Enter(CGameController& game, const SFight& fight);
    static SPlayedFight Play(CGameController& game, const SFight& fight);

    const EChapterId chapter;
    const std::vector<std::string> rooms;
};
