#pragma once
#include "battle/rooms/CRoomControllerFight.h"

// The fight's name in the chapter's table of fights; empty if it has no enemies.
std::string FightName(const CRoomControllerFight::CSpawnsCollection& fight);
