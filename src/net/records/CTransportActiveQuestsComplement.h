#pragma once
#include "net/records/CTransportQuest.h"
#include "platform/core/Describe.h"

// The quests that an action has changed.
struct CTransportActiveQuestsComplement {
    DESCRIBED(CTransportActiveQuestsComplement)
    std::vector<CTransportQuest> activeQuests;
};
