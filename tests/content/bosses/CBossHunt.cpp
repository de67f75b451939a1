#include "tests/content/bosses/CBossHunt.h"
#include "battle/CGameController.h"
#include "battle/run/CPlayerInfo.h"

DESCRIBE(CBossHunt, CLevelController)
END

void CBossHunt::Init() {
    CGameController::Instance()->PlayerInfo->SetCurrentRound(firstRound);
    CLevelController::Init();
}

ERoomType CBossHunt::GetRoomTypeAt(int round) { return round <= firstRound + 1 ? ERoomType::Start : ERoomType::Boss; }
