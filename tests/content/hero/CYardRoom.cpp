/*
 * Brings a room into play: set up first, then activated, and last registered as current grid and
 * room.
 */
#include "tests/content/hero/CYardRoom.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"

DESCRIBE(CYardRoom, CRoomControllerFight)
END

void CYardRoom::Enter(CLevelController& controller) {
    EarlyInit();
    Init(controller, 0);
    SetActive(true);
    Battlefield::SetGrid(Grid());
    controller.CurrentRoom = this;
}
