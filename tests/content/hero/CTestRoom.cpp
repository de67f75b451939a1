/*
 * Enters a room by initialising it and switching it on, then makes its grid and itself the current
 * ones.
 */
#include "tests/content/hero/CTestRoom.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"

DESCRIBE(CTestRoom, CRoomControllerFight)
END

void CTestRoom::Enter(CLevelController& controller) {
    EarlyInit();
    Init(controller, 0);
    SetActive(true);
    CurrentBattle::SetGrid(Grid());
    controller.CurrentRoom = this;
}
