#include "bench/pace/RunPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "bench/Workers.h"
#include "bench/pace/CAccountBattleHost.h"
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

// The boss or fight, or the room if it has none.
static std::string DescribeEnd(const CGameController& game) {
    for (const auto& enemy : game.EnemyManager->enemies)
        if (enemy && enemy->Config->isBoss)
            return EnumName(enemy->AiId());
    const auto* room = dynamic_cast<const CRoomControllerFight*>(game.LevelController->CurrentRoom.Get());
    return room && room->RoomType() == ERoomType::Fight && room->SpawnsCount() > 0
               ? FightName(room->Spawns()[static_cast<size_t>(room->ActiveSpawnId())])
               : game.LevelController->CurrentRoomId;
}

static void Leave() {
    Require(!CGameController::IsNull(), "The battle hasn't started");
    CGameController::Instance()->DoEndBattle("escape menu", false, false, false, nullptr);
}

SPlayedRun RunPlayer::Play(const CLocalUserInfo& account, std::shared_ptr<CInitialPlayerInfo> run, float reaction) {
    constexpr float patience = 3000; // seconds
    auto newHost = std::make_unique<CAccountBattleHost>(account);
    const CAccountBattleHost& host = *newHost;
    SetBattleHost(std::move(newHost));
    Random::Seed(static_cast<uint32_t>(run->serverSeed));
    Scenes::Load("pace");
    Workers::Step();
    Find::First<CChapterStart>()->Choose(std::move(run));
    auto& bot = *Find::First<CBot>();
    bot.SetReaction(reaction);
    for (float played = 0; !host.Result(); played += Workers::frame) {
        Workers::Step();
        if (played > patience) // the bot has reported why it is stuck
            Leave();
    }
    Destroy(&bot.GetObject()); // or it would outlive its scene
    return {*host.Result(), DescribeEnd(*CGameController::Instance())};
}
