/*
 * Starts a level just before its boss rounds and prints how each boss fight went. Init sets the
 * round, subscribes to the room events, picks the requested boss and starts a routine that leaves
 * the start rooms unaided. OnFightBegins stores time and health, and OnFightEnds subtracts them
 * from the values at the end.
 */
#include "tests/content/bosses/CBossDemo.h"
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

DESCRIBE(CBossDemo, CLevelController)
    FIELDS(firstRound)
END

static float HeroHealth() { return CGameController::Instance()->PlayerReference().Player->Health(); }

void CBossDemo::Init() {
    // Set before the base class initialises, so that it finds the right round.
    CGameController::Instance()->PlayerInfo->SetCurrentRound(firstRound);
    CLevelController::Init();
    OnRoomChanged += Bind<&CBossDemo::OnFightBegins>(this);
    OnRoomCompletedEvent += Bind<&CBossDemo::OnFightEnds>(this);
    ChooseRequestedBoss();
    StartRoutine(OpenFirstDoor());
}

void CBossDemo::ChooseRequestedBoss() const {
    std::map<std::string, int> bossRooms; // index of each boss's room
    for (const Ref<CRoomControllerBase>& room : rooms)
        for (const CEnemySpawn* spawn : room->AllInChildren<CEnemySpawn>(true))
            if (CResources::GetEnemyConfig(spawn->enemyId)->isBoss)
                bossRooms[EnumName(spawn->enemyId)] = room->Index();
    std::vector<std::string> names;
    for (const auto& [boss, room] : bossRooms)
        names.push_back(boss);
    // Without a match, the next room is left to the level itself.
    if (auto found = bossRooms.find(DemoArgument::ChooseFrom(names)); found != bossRooms.end())
        Run().SetNextRoomIndex(found->second);
}

Routine CBossDemo::OpenFirstDoor() {
    co_await Seconds(1);
    // One attempt may not open the door, so it is repeated each frame until the hero has left the
    // start rooms or there is no current room.
    while (CurrentRoom && CurrentRoom->RoomType() == ERoomType::Start) {
        TryGoNextRoom(false);
        co_await NextFrame();
    }
}

// With firstRound 9, rounds up to 10 are start rooms and those from 11 on are boss rooms.
ERoomType CBossDemo::GetRoomTypeAt(int round) { return round <= firstRound + 1 ? ERoomType::Start : ERoomType::Boss; }

void CBossDemo::OnFightBegins(CRoomControllerBase*) {
    // Taken at each room change, start rooms included; the next change overwrites it.
    startTime = Time::SinceLevelLoad();
    startHealth = HeroHealth();
}

void CBossDemo::OnFightEnds(CRoomControllerBase* room, bool) {
    // Completing a start room is no fight and prints nothing.
    if (room->RoomType() != ERoomType::Boss)
        return;
    // Falling from 1000 to 640 health prints 360; a hero who ends with more than at the start
    // gives a negative cost.
    std::puts(Format("{0} died after {1:0} s and cost {2:0} health", room->RoomId(), Time::SinceLevelLoad() - startTime,
                     startHealth - HeroHealth())
                  .c_str());
    // Output to a pipe or file is buffered, so without this the line could appear much later.
    std::fflush(stdout);
}
