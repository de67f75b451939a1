/*
 * Keeps uncollected rewards as a queue: GetNextReward reads the front, ClaimCurrent removes it and
 * does nothing if the queue is empty. A server record replaces the whole queue.
 */
#include "account/CLocalInfoOfferwall.h"
#include "account/CLocalUserInfo.h"
#include "net/records/CTransportOfferwall.h"

void CLocalInfoOfferwall::ClaimCurrent() {
    if (!rewards.empty())
        rewards.erase(rewards.begin());
}

void CLocalInfoOfferwall::Replace(const CTransportOfferwall& data) {
    rewards.clear();
    for (const CTransportOfferwallReward& one : data.rewards)
        rewards.push_back({one.reward, one.rewardMultiplicator, one.eventId});
}

void CLocalInfoOfferwall::SetShown() { LastShowGameCount = Account().totalGamesPlayed; }
