#pragma once
#include "net/records/CTransportQuest.h"
#include "platform/core/Describe.h"

// The quests that a request has changed.
struct CTransportActiveQuestsComplement {
    DESCRIBED(CTransportActiveQuestsComplement)
    std::vector<CTransportQuest> activeQuests;
};
