#pragma once
#include "data/ids/ERewardId.h"
#include "server/Handlers.h"

// What the server gives away: it waits with the account until the player has seen it.
namespace Server {
// Rolls a crate, or takes what a pack always holds.
CTransportReward MakeReward(CAccount& account, ERewardId id, EServerCurrencyModificationSource source, SMoment& moment);
void CreditReward(CAccount& account, const CUnseenReward& unseen, bool hasBonus, CTransportAnalyticsData& changes);
} // namespace Server
