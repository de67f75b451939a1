#pragma once
#include "server/Rewards.h"

// What begins anew with each day, week and month. Only whole records exchange it, so that under an open menu nothing
// changes; the pass, the wheel and the arena have answers of their own that do.
namespace Server {
// The next midnight, Monday and first of a month, by world time.
int64_t NextDay(int64_t now);
int64_t NextWeek(int64_t now);
int64_t NextMonth(int64_t now);

void RenewAll(CAccount& account, SHitContext& context);
void RenewPass(CAccount& account, CRewardBuilder& left, SHitContext& context);
void RenewWheel(CAccount& account, CRewardBuilder& left, SHitContext& context);
void RenewArena(CAccount& account, CRewardBuilder& left, SHitContext& context); // from the third chapter on

// Seven things to buy, the first of them free.
std::vector<CTransportDailyDeal> DrawDeals(const CAccount& account, SHitContext& context);
// Puts up what the player may buy now, and takes down the rest.
void RenewOffers(CAccount& account, int64_t now);

CRewardBuilder Leftovers(CAccount& account, SHitContext& context); // what was reached and not taken
void BeginWheelEvent(CAccount& account, int stars, SHitContext& context);
void AddTier(const CAccount& account, int index, bool isFree, int times, CRewardBuilder& gift);
} // namespace Server
