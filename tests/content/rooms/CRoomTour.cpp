#include "tests/content/rooms/CRoomTour.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "pools/CPoolIdEnemies.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "tests/content/start/CChapterStart.h"
#include <cstdio>

DESCRIBE(CRoomTour, CExtendedBehaviour)
    FIELDS(start, rooms, stay)
END

void CRoomTour::OnCreate() {
    start->Choose(rooms.IsEmpty() ? static_cast<EChapterId>(std::clamp(static_cast<int>(Random::LastSeed()), 1, 12))
                                  : rooms.EntryAt(stop % rooms.Size()).key);
}

void CRoomTour::OnStart() {
    scene = Scenes::Active().Name();
    Scenes::Keep(GetObject());
    CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
}

void CRoomTour::OnUpdate() {
    CGameController* game = CGameController::IsNull() ? nullptr : CGameController::Instance();
    if (!game || !game->LevelController || !game->LevelController->CurrentRoom || !game->PlayerReference().Player)
        return;
    if (!std::exchange(isPlanned, true))
        Plan(*game);
    else if (Time::SinceLevelLoad() < shownAt + stay)
        return;
    shownAt = Time::SinceLevelLoad();
    if (next.empty())
        return GoOn();
    Show(*game, *next.front());
    next.erase(next.begin());
}

void CRoomTour::Plan(CGameController& game) {
    for (auto& room : game.LevelController->Rooms())
        if (rooms.IsEmpty() || room->RoomId() == rooms.EntryAt(stop % rooms.Size()).value)
            next.push_back(room);
}

// In the first round in which somebody waits there.
void CRoomTour::Show(CGameController& game, CRoomControllerBase& room) const {
    CLevelController& level = *game.LevelController;
    CEnemyManager& manager = *Battlefield::Enemies();
    level.CurrentRoom->OnRoomExit();
    for (auto& enemy : std::vector(manager.enemies)) {
        manager.RemoveAi(enemy.Get());
        enemy->Get<CPoolIdEnemies>()->ReturnToPool();
    }
    int round = 1;
    while (round < level.GameMode().roomsCount && !room.IsAvalibleForRound(round, level.ArenaEvent()))
        round++;
    game.PlayerInfo->SetCurrentRound(round - 1);
    room.Reset();
    bool isQuiet = room.RoomType() == ERoomType::Start || room.RoomType() == ERoomType::WandererRoom;
    level.SetNewRoom(&room, isQuiet, true); // what is done already gives nothing, so no menu opens
    game.PlayerReference().Player->Heal(static_cast<int>(game.PlayerReference().Player->MaxHp()));
    std::puts(Format("{0}, round {1}", room.RoomId(), round).c_str());
    CheckWays(room);
}

void CRoomTour::CheckWays(CRoomControllerBase& room) {
    std::vector<Vec3> corners;
    Vec3 from = room.Entrance()->Position();
    auto check = [&](std::string_view what, Vec3 to) {
        corners.clear();
        if (!Navigation::Way(from, to, Navigation::All, corners))
            Log::Error(Format("No way leads to {0} in room {1}", what, room.RoomId()));
    };
    check("the exit", room.Exit()->Position());
    for (auto& enemy : Battlefield::Enemies()->enemies)
        if (enemy->Get<NavAgent>())
            check(enemy->Name(), enemy->Position());
}

// The next chapter begins like a new run; one chapter's rooms are shown once.
void CRoomTour::GoOn() {
    if (rooms.IsEmpty())
        return App::Quit();
    stop++;
    Scenes::Load(scene);
    Destroy(&GetObject());
}
