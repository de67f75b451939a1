#pragma once
#include "bench/fights/FightList.h"
#include "bench/fights/SPlayedFight.h"
#include "tests/content/bot/CBot.h"
#include <functional>

class CGameController;
enum class EChapterId : int32_t;

// How the bot plays a hero.
struct SFightStyle {
    bool hasRequiredGear = true;          // false: the gear that players have when they reach the chapter
    bool dodges = true;                   // false: the hero goes to one of several positions and stands still
    float reaction = CBot::usualReaction; // seconds between seeing and acting
};

// Lets a bot play fights of a chapter one by one, in their rooms. Several heroes share the fights. Each plays in the
// order of the rounds, and has as many abilities as usual in each.
class FightPlayer {
public:
    using List = std::function<std::vector<SFight>(const CLevelController&)>;
    FightPlayer(EChapterId chapter, List list, const SFightStyle& style = {});

    void PlayHero(int hero, int heroes, const std::function<void(const SPlayedFight&)>& onPlayed) const;

private:
    CGameController& StartBattle(int hero) const;
    static void GainAbilities(CGameController& game, int round, int& gained);
    static void Enter(CGameController& game, const SFight& fight);
    static void GoToPosition(CGameController& game, size_t number);
    static SPlayedFight Play(CGameController& game, const SFight& fight);

    const EChapterId chapter;
    const List list;
    const SFightStyle style;
};
