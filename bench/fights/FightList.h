#pragma once
#include <string>
#include <vector>

class CLevelController;
class CRoomControllerFight;

// One of the fights that a room can hold, in one of its rounds.
struct SFight {
    const CRoomControllerFight* room;
    int index; // among the fights of the room
    int round;

    std::string Name() const; // the bosses, or the fight's name in the chapter's table of fights
};

// Selects the fights of a chapter to play, sorted by round.
namespace FightList {
// All fights of normal runs, except those against bosses. With rooms, only their fights and those for the same rounds,
// but more often.
std::vector<SFight> WithoutBosses(const CLevelController& level, const std::vector<std::string>& rooms);

// Each boss of normal runs equally often, in all his rooms and rounds. `only` lists bosses; empty: all.
std::vector<SFight> OnlyBosses(const CLevelController& level, const std::vector<std::string>& only);
} // namespace FightList
