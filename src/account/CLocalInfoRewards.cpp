#include "account/CLocalInfoRewards.h"
#include "data/RewardVisuals.h"

bool CLocalInfoRewards::IsCrate(ERewardVisualId visual) { return ::IsCrate(visual); }

void CLocalInfoRewards::Replace(const std::optional<CTransportReward>& pReward, bool resetCompletely) {
    if (resetCompletely) {
        claimingInProgress = false;
        queueEmpty = true;
    }
    reward = pReward;
    if (reward)
        queueEmpty = reward->nextQueuedRewards.empty();
}

void CLocalInfoRewards::ClaimCurrent() { claimingInProgress = false; }

void CLocalInfoRewards::OnMainMenuUnload() {
    claimingInProgress = menuReady = waitForCrate = false;
    onLastRewardClaimed = nullptr;
}
