/*
 * Produces the result of one run in either of two ways. Play loads the battle scene and steps it
 * with a bot until the host has a result; Estimate draws a result from the gear and a random
 * number, without any scene. Both take their randomness from the run's server seed and return the
 * same type, so a caller can treat them alike, except that Estimate leaves the description of the
 * end empty.
 */
#include "bench/pace/RunPlayer.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "bench/Workers.h"
#include "bench/pace/CAccountBattleHost.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "run/CInitialPlayerInfo.h"
#include "tests/content/bot/CBot.h"
#include "tests/content/rooms/FightName.h"
#include "tests/content/start/CChapterStart.h"

// What ended the run: time, the boss or fight, or the room if it has none.
static std::string DescribeEnd(const CGameController& game) {
    // Tested first, because enemies may still be alive when the time runs out and would be named
    // as the cause.
    if (game.LevelController->ArenaEvent() == EArenaEvent::TimeLimited && !game.PlayerReference().Player->IsDead())
        return "time";
    for (const auto& enemy : game.EnemyManager->enemies)
        if (enemy && enemy->Config->isBoss)
            return EnumName(enemy->AiId());
    const auto* room = dynamic_cast<const CRoomControllerFight*>(game.LevelController->CurrentRoom.Get());
    return room && room->RoomType() == ERoomType::Fight && room->SpawnsCount() > 0
               ? FightName(*room, room->ActiveSpawnId())
               : game.LevelController->CurrentRoomId;
}

static void Leave() {
    Require(!CGameController::IsNull(), "The battle hasn't started");
    CGameController::Instance()->DoEndBattle("escape menu", false, false, false, nullptr);
}

SPlayedRun RunPlayer::Play(const CLocalUserInfo& account, std::shared_ptr<CInitialPlayerInfo> run, float reaction) {
    constexpr float patience = 3000; // seconds
    // The reference stays valid after the move, since only the ownership of the host passes on,
    // not its place in memory.
    auto newHost = std::make_unique<CAccountBattleHost>(account);
    const CAccountBattleHost& host = *newHost;
    SetBattleHost(std::move(newHost));
    // The seed is read here because `run` is moved away further down.
    Random::Seed(static_cast<uint32_t>(run->serverSeed));
    Scenes::Load("pace");
    Workers::Step();
    Find::First<CChapterStart>()->Choose(std::move(run));
    auto& bot = *Find::First<CBot>();
    bot.SetReaction(reaction);
    // Counts simulated seconds, not real ones, so the limit doesn't depend on the machine's speed.
    // Leaving doesn't break the loop; it still ends only when the host has a result.
    for (float played = 0; !host.Result(); played += Workers::frame) {
        Workers::Step();
        if (played > patience) // the bot has reported why it is stuck
            Leave();
    }
    Destroy(&bot.GetObject()); // or it would outlive its scene
    return {*host.Result(), DescribeEnd(*CGameController::Instance())};
}

// The numbers are rounded averages of played runs. `pace` shows whether players still reach the chapters with the gear
// that `pace arena` prints.
SPlayedRun RunPlayer::Estimate(const CInitialPlayerInfo& run, float gear) {
    constexpr int enemies = 7, shots = 80; // per room
    constexpr int silver = 60;             // per boss, multiplied by the number of the chapter
    // Gear of 1 wins 60 % of the runs, 0.8 about 38 %; the chance passes 1 at a gear of about 1.3.
    const double winChance = 0.6 * gear * gear;
    const auto& mode = *(*CConfigGameValues::chapters()[run.chapter])[run.arenaEvent];
    CSubtractiveRandom random(run.serverSeed);
    CEndBattleRequest end;
    end.battleId = run.battleId;
    end.chapter = run.chapter;
    // A lost run gets at least a fifth of the rooms, which is 10 of 50.
    end.completedRooms =
        random.Sample() < winChance ? mode.roomsCount : random.Next(mode.roomsCount / 5, mode.roomsCount);
    // With bosses in rounds 10, 20 and 30, a run of 25 rooms has killed two.
    end.killedBosses =
        static_cast<int>(std::ranges::count_if(mode.bossRooms, [&](int round) { return round <= end.completedRooms; }));
    end.killedEnemies = enemies * end.completedRooms;
    end.executedShoots = shots * end.completedRooms;
    end.didTakeDamge = true;
    // Multiplied before dividing, because 25 / 50 in whole numbers would be 0.
    end.scrap = mode.scrapReward.max * end.completedRooms / mode.roomsCount;
    // Two bosses in chapter 3 give 60 * 3 * 2 = 360.
    end.softCurrency = silver * static_cast<int>(run.chapter) * end.killedBosses;
    return {end, ""};
}
