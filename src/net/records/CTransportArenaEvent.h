#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/core/Describe.h"

// An arena event that is open today.
struct CTransportArenaEvent {
    DESCRIBED(CTransportArenaEvent)
    EArenaEvent arenaEvent = EArenaEvent::None;
    int attempts = 0; // left today
};
