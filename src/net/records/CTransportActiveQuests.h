/*
 * Groups the quest list with three separate expiration times, so daily, weekly and monthly quests
 * can run out independently.
 */
#pragma once
#include "net/records/CTransportQuest.h"
#include "platform/core/Describe.h"

// The player's current quests.
struct CTransportActiveQuests {
    DESCRIBED(CTransportActiveQuests)
    std::vector<CTransportQuest> activeQuests;
    int64_t expirationOfDailyQuests = 0;
    int64_t expirationOfWeelkyQuests = 0;
    int64_t expirationOfMonthlyQuests = 0;
};
