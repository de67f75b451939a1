/*
 * Starts a chapter in a late round, looks up which room holds which boss, makes the requested
 * boss's room the next one and then leaves the start room without help. The room events note the
 * time and the hero's health when a room begins, and a line with both differences goes to standard
 * output when a boss's room is completed.
 */
#include "tests/content/bosses/CBossHunt.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CEnemySpawn.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/scene/DemoArgument.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include <cstdio>
#include <map>

DESCRIBE(CBossHunt, CLevelController)
    FIELDS(firstRound)
END

static float HeroHealth() { return CGameController::Instance()->PlayerReference().Player->Health(); }

void CBossHunt::Init() {
    CGameController::Instance()->PlayerInfo->SetCurrentRound(firstRound);
    CLevelController::Init();
    OnRoomChanged += Bind<&CBossHunt::OnFightBegins>(this);
    OnRoomCompletedEvent += Bind<&CBossHunt::OnFightEnds>(this);
    TakeWish();
    StartRoutine(LeadOn());
}

// Reads the spawns below the rooms, so the base Init has to run first. A boss found in two rooms
// keeps the later room's index. If the chosen name isn't in the map, the next room stays as it
// was.
void CBossHunt::TakeWish() const {
    std::map<std::string, int> halls; // index of each boss's hall
    for (const Ref<CRoomControllerBase>& room : rooms)
        for (const CEnemySpawn* spawn : room->AllInChildren<CEnemySpawn>(true))
            if (CResources::GetEnemyConfig(spawn->enemyId)->isBoss)
                halls[EnumName(spawn->enemyId)] = room->Index();
    std::vector<std::string> names;
    for (const auto& [boss, hall] : halls)
        names.push_back(boss);
    if (auto found = halls.find(DemoArgument::ChooseFrom(names)); found != halls.end())
        Run().SetNextRoomIndex(found->second);
}

Routine CBossHunt::LeadOn() {
    co_await Seconds(1);
    // Asks again in each frame until the hero has left the start room, since one request may not
    // be enough.
    while (CurrentRoom && CurrentRoom->RoomType() == ERoomType::Start) {
        TryGoNextRoom(false);
        co_await NextFrame();
    }
}

// With firstRound = 19, rounds up to 20 are start rooms and those from 21 on are boss rooms.
ERoomType CBossHunt::GetRoomTypeAt(int round) { return round <= firstRound + 1 ? ERoomType::Start : ERoomType::Boss; }

void CBossHunt::OnFightBegins(CRoomControllerBase*) {
    begun = Time::SinceLevelLoad();
    healthThen = HeroHealth();
}

void CBossHunt::OnFightEnds(CRoomControllerBase* room, bool) {
    if (room->RoomType() != ERoomType::Boss)
        return;
    // Health gained during the fight lowers the cost, which can become negative.
    std::puts(Format("{0} died after {1:0} s and cost {2:0} health", room->RoomId(), Time::SinceLevelLoad() - begun,
                     healthThen - HeroHealth())
                  .c_str());
    std::fflush(stdout);
}
