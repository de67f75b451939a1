#pragma once
#include "data/ids/EQuestId.h"
#include "data/ids/EQuestType.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "server/Rewards.h"

// Daily, weekly and monthly quests.
namespace Server {
// Adds progress to all quests of this type. Completed quests add progress to the quests that count them.
void Count(CAccount& account, EQuestId id, int64_t times = 1);
CTransportActiveQuestsComplement ChangedQuests(const CAccount& account); // changed by this request

// Rolls new quests for a period: Daily, Weekly or Monthly. Earned but uncollected rewards go to `uncollected`.
void RollQuests(CAccount& account, EQuestType period, CRewardBuilder& uncollected, SHitContext& context);
} // namespace Server
