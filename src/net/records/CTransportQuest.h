#pragma once
#include "data/ids/EQuestId.h"
#include "data/ids/EQuestType.h"
#include "platform/core/Describe.h"

// A quest of the player.
struct CTransportQuest {
    DESCRIBED(CTransportQuest)
    EQuestId id = EQuestId::None;
    EQuestType type = EQuestType::None;
    std::string guid; // of this quest, however often its kind comes again
    int progressPoints = 0;
    int targetProgressPoints = 0;
    bool isClaimed = false;
};
