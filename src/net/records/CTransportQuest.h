#pragma once
#include "data/ids/EQuestType.h"
#include "platform/core/Describe.h"

enum class EQuestId : int32_t;

// A quest of the player.
struct CTransportQuest {
    DESCRIBED(CTransportQuest)
    EQuestId id = {};
    EQuestType type = EQuestType::None;
    std::string guid; // new each time the same quest is given
    int progressPoints = 0;
    int targetProgressPoints = 0;
    bool isClaimed = false;
};
