#pragma once
#include "data/ids/EQuestId.h"
#include "data/ids/EQuestType.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "server/Rewards.h"

// The tasks of a day, a week and a month.
namespace Server {
// Something was done so many times. Quests that are complete by it count for others.
void Count(CAccount& account, EQuestId id, int64_t times = 1);
CTransportActiveQuestsComplement ChangedQuests(const CAccount& account); // by this hit

// New ones for a period (Daily, Weekly or Monthly). What was reached and not taken is left.
void DrawQuests(CAccount& account, EQuestType period, CRewardBuilder& left, SHitContext& context);
} // namespace Server
