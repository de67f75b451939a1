#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/core/Describe.h"
#include <string>

enum class EAiId : int32_t;

// Fighters of whom so many stand ready before a room needs them.
struct CEnemiesToPreload {
    DESCRIBED(CEnemiesToPreload)
    EAiId id = {};
    EArenaEvent eventId = EArenaEvent::None; // the kinds of run in which they appear
    int count = 0;

    // The count does not matter.
    bool operator==(const CEnemiesToPreload& other) const { return id == other.id && eventId == other.eventId; }
    std::string ToText() const;
};
