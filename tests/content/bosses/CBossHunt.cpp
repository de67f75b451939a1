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
    OnRoomChanged += Bind<&CBossHunt::OnFightBegins>(this);
    OnRoomCompletedEvent += Bind<&CBossHunt::OnFightEnds>(this);
    CLevelController::Init();
}

ERoomType CBossHunt::GetRoomTypeAt(int) { return ERoomType::Boss; }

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
