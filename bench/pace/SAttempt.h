#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/core/Describe.h"
#include <string>

// A run of a simulated player.
struct SAttempt {
    DESCRIBED(SAttempt)

    int chapter = 1;
    EArenaEvent event = EArenaEvent::Standard;
    int day = 1;
    float gear = 0; // share of the gear that the chapter recommends
    int rooms = 0;  // cleared
    bool isWon = false;
    std::string end; // the boss, fight or room that the player reached
};
