#include "bench/fights/FightPlayer.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "bench/Workers.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/Flags.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "tests/content/bot/CBot.h"
#include "tests/content/bot/RandomAbilities.h"
#include "tests/content/rooms/FightName.h"
#include "tests/content/start/CChapterStart.h"
#include <random>

using Workers::frame, Workers::Step;

static void StepUntil(const std::function<bool()>& isDone) {
    constexpr float patience = 60;
    for (float waited = 0; !isDone(); waited += frame) {
        Require(waited < patience, "The game doesn't go on to the next fight");
        Step();
    }
}

FightPlayer::FightPlayer(EChapterId chapter, std::vector<std::string> rooms)
    : chapter(chapter), rooms(std::move(rooms)) {}

void FightPlayer::PlayHero(int hero, int heroes, const std::function<void(const SPlayedFight&)>& onPlayed) const {
    CGameController& game = StartBattle(hero);
    const std::vector<SFight> fights = ListFights(*game.LevelController);
    int abilities = 0;
    for (size_t i = static_cast<size_t>(hero); i < fights.size(); i += static_cast<size_t>(heroes)) {
        Random::Seed(static_cast<uint32_t>(i));
        GainAbilities(game, fights[i].round, abilities);
        onPlayed(Play(game, fights[i]));
    }
    Destroy(&Find::First<CBot>()->GetObject()); // or it would outlive its scene
}

CGameController& FightPlayer::StartBattle(int hero) const {
    Scenes::Load("fights");
    Step();
    Find::First<CChapterStart>()->Choose(chapter);
    CConfigDebug::Switches().SetRoomToDebug(nullptr); // begin in the start room
    StepUntil([] { return !CGameController::IsNull() && CurrentBattle::Room(); });
    Random::Seed(static_cast<uint32_t>(hero));
    CRandom::Init(); // so that this hero is always offered the same abilities
    return Game();
}

// All fights of normal runs, except those against bosses, sorted by round.
std::vector<FightPlayer::SFight> FightPlayer::ListFights(const CLevelController& level) const {
    const int repetitions = rooms.empty() ? 6 : 12;
    std::vector<SFight> fights;
    for (const auto& any : level.Rooms()) {
        auto* room = dynamic_cast<const CRoomControllerFight*>(any.Get());
        if (!room || room->RoomType() == ERoomType::Boss || room->IsTestRoom())
            continue;
        for (int i = 0; i < room->SpawnsCount(); i++) {
            const auto& [event, rounds, enemies] = room->Spawns()[static_cast<size_t>(i)];
            for (int time = 0; time < repetitions && Has(event, EArenaEvent::Standard); time++)
                fights.push_back({room, i, rounds.MinValue + time % (rounds.MaxValue - rounds.MinValue + 1)});
        }
    }
    if (!rooms.empty())
        KeepRoundsOfRooms(fights);
    std::ranges::shuffle(fights, std::minstd_rand()); // or a hero might get the same room in each round
    std::ranges::stable_sort(fights, {}, &SFight::round);
    return fights;
}

void FightPlayer::KeepRoundsOfRooms(std::vector<SFight>& fights) const {
    std::set<int> rounds;
    for (const SFight& fight : fights)
        if (std::ranges::find(rooms, fight.room->RoomId()) != rooms.end())
            rounds.insert(fight.round);
    std::erase_if(fights, [&](const SFight& fight) { return !rounds.contains(fight.round); });
}

// As many as bots have chosen by this round in whole runs. Short chapters give the first ones sooner.
static int UsualAbilities(int round, int rooms) {
    constexpr int inLastRoom = 16, shortest = 30;
    return rooms < shortest ? std::min(round - 1, 3 + round / 2) : inLastRoom * round / rooms;
}

void FightPlayer::GainAbilities(CGameController& game, int round, int& gained) {
    const int usual = UsualAbilities(round, game.LevelController->GameMode().roomsCount);
    RandomAbilities::Give(game, usual - std::exchange(gained, usual));
}

void FightPlayer::Enter(CGameController& game, const SFight& fight) {
    CConfigDebug::Switches().SetRoomToDebug(&fight.room->GetObject());
    CConfigDebug::Switches().SetFirghtRoomProgressToDebug(fight.index);
    const bool isExtra = fight.room->RoomType() == ERoomType::Extra; // in the same round as the room before it
    game.PlayerInfo->SetCurrentRound(fight.round - (isExtra ? 1 : 2));
    game.PlayerInfo->SetAbilityInExtraRoom(EAbilityId::Health);
    StepUntil([&level = *game.LevelController] { // the door is locked while rewards are still flying
        level.TryGoNextRoom(false);
        return level.IsBlendingToNewRoom;
    });
    StepUntil([&] { return !game.EnemyManager->enemies.empty(); });
}

SPlayedFight FightPlayer::Play(CGameController& game, const SFight& fight) {
    constexpr float patience = 120;
    Enter(game, fight);
    SPlayedFight played{fight.room->RoomId(), FightName(fight.room->Spawns()[static_cast<size_t>(fight.index)]),
                        fight.round};
    CPlayer& hero = *game.PlayerReference().Player;
    CPlayerInfo& run = *game.PlayerInfo;
    const float full = run.MaxHealth(), reserve = 100 * full; // or a single hit could end the run
    run.AddMaxHealthBooster(reserve);
    Vec3 position = hero.Position();
    while (!game.EnemyManager->enemies.empty()) {
        run.SetHealth(run.MaxHealth());
        Step();
        played.lost += (run.MaxHealth() - run.Health()) / full;
        played.steps += Length(hero.Position() - std::exchange(position, hero.Position()));
        played.seconds += frame;
        if (played.seconds > patience)
            game.EnemyManager->InstaKill();
    }
    run.AddMaxHealthBooster(full - run.MaxHealth()); // also removes what he gained by healing beyond the limit
    run.SetHealth(full);
    return played;
}
