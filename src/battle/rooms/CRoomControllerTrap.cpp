#include "battle/rooms/CRoomControllerTrap.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/rooms/CRoomTrapFinalPoint.h"

DESCRIBE(CRoomControllerTrap, CRoomControllerBase)
    FIELDS(completePoint)
END

void CRoomControllerTrap::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerBase::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    completePoint->SetActive(!setRoomAlreadyComplete);
    SetCompleted(setRoomAlreadyComplete, setRoomAlreadyComplete);
}

void CRoomControllerTrap::OnUpdate() {
    CRoomControllerBase::OnUpdate();
    if (IsCompleted())
        return;
    Vec3 player = Game().PlayerReference().Player->Position();
    if (SqrLength(player - completePoint->Position()) >= completePoint->RadiusSqrt())
        return;
    completePoint->SetActive(false);
    SetCompleted(true, false);
    TrySpawnScrap(completePoint->Position());
}

void CRoomControllerTrap::OnRoomExit() {
    CRoomControllerBase::OnRoomExit();
    SetCompleted(true, true);
}
