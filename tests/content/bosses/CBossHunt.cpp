#include "tests/content/bosses/CBossHunt.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/CGameController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include <cstdio>

DESCRIBE(CBossHunt, CLevelController)
    FIELDS(firstRound)
END

static float HeroHealth() { return CGameController::Instance()->PlayerReference().Player->Health(); }

void CBossHunt::Init() {
    CGameController::Instance()->PlayerInfo->SetCurrentRound(firstRound);
    CLevelController::Init();
    OnRoomChanged += Bind<&CBossHunt::OnFightBegins>(this);
    OnRoomCompletedEvent += Bind<&CBossHunt::OnFightEnds>(this);
    StartRoutine(LeadOn());
}

Routine CBossHunt::LeadOn() {
    co_await Seconds(1);
    while (CurrentRoom && CurrentRoom->RoomType() == ERoomType::Start) {
        TryGoNextRoom(false);
        co_await NextFrame();
    }
}

ERoomType CBossHunt::GetRoomTypeAt(int round) { return round <= firstRound + 1 ? ERoomType::Start : ERoomType::Boss; }

void CBossHunt::OnFightBegins(CRoomControllerBase*) {
    begun = Time::SinceLevelLoad();
    healthThen = HeroHealth();
}

void CBossHunt::OnFightEnds(CRoomControllerBase* room, bool) {
    if (room->RoomType() != ERoomType::Boss)
        return;
    std::puts(Format("{0} fell after {1:0} s and cost {2:0} health", room->RoomId(), Time::SinceLevelLoad() - begun,
                     healthThen - HeroHealth())
                  .c_str());
    std::fflush(stdout);
}
