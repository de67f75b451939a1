/*
 * Completes the room when the hero reaches the goal point, which is active only until then.
 */
#include "battle/rooms/CRoomControllerTrap.h"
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
    // Once the room is completed, later updates stop here, so the scrap isn't dropped again.
    if (IsCompleted() || !completePoint->IsReached())
        return;
    completePoint->SetActive(false);
    SetCompleted(true, false);
    TrySpawnScrap(completePoint->Position());
}

void CRoomControllerTrap::OnRoomExit() {
    CRoomControllerBase::OnRoomExit();
    // Leaving completes the room even if the goal wasn't reached, and reports it as completed from
    // the start.
    SetCompleted(true, true);
}
