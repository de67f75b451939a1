#pragma once
#include "server/Rewards.h"

// Content that is renewed each day, week and month. Renewed content reaches the game with the next full record, so
// nothing changes in an open menu; battle pass, wheel and arena also have requests of their own.
namespace Server {
// The next midnight, Monday and first day of a month, in UTC.
int64_t NextDay(int64_t now);
int64_t NextWeek(int64_t now);
int64_t NextMonth(int64_t now);
// Seconds before the end of a period at which the game already requests the next one.
inline constexpr int64_t leadTime = 120;

void RenewAll(CAccount& account, SHitContext& context);
void RenewPass(CAccount& account, CRewardBuilder& uncollected, SHitContext& context);
void RenewWheel(CAccount& account, CRewardBuilder& uncollected, SHitContext& context);
// Does nothing before the third chapter.
void RenewArena(CAccount& account, CRewardBuilder& uncollected, SHitContext& context);

// Seven deals; the first is free.
std::vector<CTransportDailyDeal> RollDeals(const CAccount& account, SHitContext& context);
// Adds the offers that the player may buy now, and removes all others.
void RenewOffers(CAccount& account, int64_t now);

// For rewards that were earned but not collected in time.
CRewardBuilder UncollectedRewards(CAccount& account, SHitContext& context);
} // namespace Server
