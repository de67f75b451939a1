#pragma once
#include "battle/rooms/CRoomControllerFight.h"

// The name of one of the room's fights in the chapter's table of fights.
std::string FightName(const CRoomControllerFight& room, int index);
