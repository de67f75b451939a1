#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/core/Describe.h"
#include <string>

enum class EAiId : int32_t;

// The number of enemies to create before a room needs them.
struct CEnemiesToPreload {
    DESCRIBED(CEnemiesToPreload)
    EAiId id = {};
    EArenaEvent eventId = EArenaEvent::None; // the types of runs in which they appear
    int count = 0;

    // Ignores the count.
    bool operator==(const CEnemiesToPreload& other) const { return id == other.id && eventId == other.eventId; }
    std::string ToText() const;
};
