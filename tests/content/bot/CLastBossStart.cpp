/*
 * Sets up one boss fight from the program's seed, watches it and prints a single result line
 * before quitting. `OnCreate` splits the seed into chapter, round, behaviour and variant.
 * `OnUpdate` then waits for a playable room, calls `Enter` once to jump to the wanted round, and
 * from then on runs `CheckFight` in frames without a room change. The fight counts as begun when
 * `boss` gets its text, which is also when health and position of the hero are set. `behaviour`
 * indexes the table below and decides both the starting position and which bot, if any, is active.
 */
#include "tests/content/bot/CLastBossStart.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/maths/Random.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "tests/content/bot/CBot.h"
#include "tests/content/bot/RandomAbilities.h"
#include "tests/content/start/CChapterStart.h"
#include <cstdio>

DESCRIBE(CLastBossStart, CExtendedBehaviour)
    FIELDS(start, bots, abilities)
END

namespace {
struct SBehaviour {
    const char* name;
    Vec2 position;   // where the hero starts, as fractions of the hall's width and depth; zero: at the door
    int finger = -1; // index of the bot that plays; -1: the hero stands still
};
// The order matters: the seed's hundred-thousands digit is the index here, and `finger` is an
// index into the authored `bots`. An entry inserted in the middle would change the meaning of the
// seeds after it.
constexpr SBehaviour behaviours[] = {{"aside", {}, 0},           {"door", {0.5f, 0.08f}}, {"middle", {0.5f, 0.4f}},
                                     {"corner", {0.06f, 0.06f}}, {"side", {0.06f, 0.5f}}, {"behind", {0.9f, 0.85f}},
                                     {"back", {0.25f, 0.85f}},   {"slow", {}, 1},         {"pacing", {0.06f, 0.3f}, 2}};
} // namespace

void CLastBossStart::OnCreate() {
    Scenes::Keep(GetObject());
    CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
    // Seed 2707020 gives chapter 7, round 20, behaviour 7 (`slow`) and variant 2. Round 0 stands
    // for the last room until `Enter` replaces it. With nine behaviours, digit 9 wraps around to
    // the first.
    const uint32_t seed = Random::LastSeed();
    start->Choose(static_cast<EChapterId>(seed / 1000 % 100));
    round = static_cast<int>(seed % 1000);
    variant = seed / 1000000;
    behaviour = seed / 100000 % 10 % std::size(behaviours);
    // A `finger` of -1 equals no index, so all bots are switched off and the hero stands still.
    for (size_t i = 0; i < bots.size(); i++)
        bots[i]->GetObject().SetActive(static_cast<int>(i) == behaviours[behaviour].finger);
}

void CLastBossStart::OnUpdate() {
    CGameController* game = CGameController::IsNull() ? nullptr : CGameController::Instance();
    if (!game || !game->LevelController || !game->LevelController->CurrentRoom || !game->PlayerReference().Player)
        return;
    // `Enter` starts a room change, so this also holds back `CheckFight` until the change is over.
    if (game->LevelController->IsBlendingToNewRoom)
        return;
    hasEntered ? CheckFight(*game) : Enter(*game);
}

void CLastBossStart::Enter(CGameController& game) {
    CLevelController& level = *game.LevelController;
    const int rooms = level.GameMode().roomsCount;
    hasEntered = true;
    // This must come before the next line, which overwrites the 0 that asks for the last hall.
    if (round == 0)
        SelectLastHall(game, rooms);
    round = round > 0 ? round : rooms;
    // Multiplying before dividing keeps the integer result useful: 15 abilities at round 20 of 50
    // give 300 / 50 = 6, whereas 20 / 50 alone would be 0.
    RandomAbilities::Give(game, abilities * round / rooms);
    game.PlayerInfo->SetCurrentRound(round - 2);
    level.TryGoNextRoom(false);
}

// The last hall is the one that isn't available two rounds earlier. If there are several, `luck` selects one.
void CLastBossStart::SelectLastHall(CGameController& game, int rooms) const {
    const auto& halls = game.LevelController->Rooms();
    const EArenaEvent event = game.LevelController->ArenaEvent();
    std::vector<int> last;
    for (size_t i = 0; i < halls.size(); i++)
        if (auto* hall = dynamic_cast<CRoomControllerBoss*>(halls[i].Get());
            hall && hall->IsAvalibleForRound(rooms, event) && !hall->IsAvalibleForRound(rooms - 2, event))
            last.push_back(static_cast<int>(i));
    // `variant` makes the choice: with three candidates, variant 4 takes index 4 % 3 = 1. Without
    // candidates no index is set, and the modulo by zero is avoided.
    if (!last.empty())
        game.PlayerInfo->SetNextRoomIndex(last[variant % last.size()]);
}

// A boss on a bridge can't be passed.
static bool LeadsPastBoss(const std::vector<Vec3>& way) {
    constexpr float narrow = 2.5f;
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        for (size_t i = 1; i < way.size() && enemy->Config->isBoss; i++) {
            const Vec3 step = way[i] - way[i - 1], there = enemy->Position() - way[i - 1];
            // Finds the point of this stretch that is nearest to the boss, as a share of its
            // length. A step of (4, 0, 0) with the boss at (2, 0, 1) from its start gives 8 / 16 =
            // 0.5, so the distance is 1 and the way is too narrow. The clamp keeps the point
            // between the two corners, and the minimum of 0.01 prevents a division by zero if they
            // coincide.
            const float share = std::clamp(Dot(there, step) / std::max(SqrLength(step), 0.01f), 0.0f, 1.0f);
            if (Length(there - step * share) < narrow)
                return true;
        }
    return false;
}

// The nearest position towards the door that can be reached on foot: behind some bosses is water.
Vec3 CLastBossStart::FindPosition(const CRoomGrid& hall) const {
    const Vec3 size = hall.GridSize().GetVector3(), corner = hall.LeftBottomPosition();
    const Vec3 door = corner + Vec3{size.x / 2, 0, 2};
    Vec3 spot = corner + Vec3{size.x * behaviours[behaviour].position.x, 0, size.z * behaviours[behaviour].position.y};
    std::vector<Vec3> way;
    auto isFree = [&] {
        return Navigation::Nearest(spot, 0.5f) && Navigation::FindPath(door, spot, Navigation::All, way) &&
               !LeadsPastBoss(way);
    };
    // Moves towards the door in steps of 1 and keeps x. The loop ends at the door's depth at the
    // latest, and a spot that starts there or nearer is returned unchecked: in a hall 20 deep,
    // `door` lies at 1.6, before the 2 of the door.
    while (spot.z > door.z && !isFree())
        spot.z--;
    return spot;
}

void CLastBossStart::CheckFight(CGameController& game) {
    constexpr float longest = 300;
    auto* hall = dynamic_cast<CRoomControllerBoss*>(game.LevelController->CurrentRoom.Get());
    // The ids are needed just for the beginning; once `boss` is set, the fight is followed even if
    // the list becomes empty.
    if (!hall || (boss.empty() && hall->GetCurrentBossIds().empty()))
        return;
    CPlayer& hero = *game.PlayerReference().Player;
    if (boss.empty()) {
        for (EAiId id : hall->GetCurrentBossIds())
            boss += (boss.empty() ? "" : "+") + EnumName(id);
        constexpr float weakest = 0.2f; // a hero who gets this far has lost health
        hero.SetHealth(hero.MaxHp() * Random::Range(weakest, 1.0f), false, false);
        fightStart = Time::SinceLevelLoad();
        // Read after the health was reduced, so that the reduction doesn't count as lost in the
        // fight.
        lastHealth = hero.Health();
        if (behaviours[behaviour].position != Vec2{})
            hero.Teleport(FindPosition(*hall->Grid()), {});
    }
    // Adds up the drops and ignores healing: 800, 500, 700, 600 of 1000 makes 0.3 + 0.1 = 0.4. The
    // sum can therefore exceed 1, and the printed result 100 %.
    lostHealth += std::max(0.0f, std::exchange(lastHealth, hero.Health()) - hero.Health()) / hero.MaxHp();
    // Tested first, so a hero who dies in the same frame as the last enemy has won. A dead hero
    // with extra lives left hasn't fallen yet, and the fight goes on.
    if (hall->AreAllDead()) // the hall is only completed after the wheel
        PrintResult("won");
    else if (hero.IsDead() && game.PlayerInfo->ExtraLives() == 0)
        PrintResult("fell");
    else if (Time::SinceLevelLoad() > fightStart + longest)
        PrintResult("gave up");
}

void CLastBossStart::PrintResult(const char* how) const {
    std::puts(Format("{0}, {1}: {2}, {3:0} s, {4:0} % lost", boss, behaviours[behaviour].name, how,
                     Time::SinceLevelLoad() - fightStart, lostHealth * 100)
                  .c_str());
    // Output to a pipe or file is buffered, so the line is pushed out before the program is told
    // to quit.
    std::fflush(stdout);
    App::Quit();
}
