#pragma once
#include "app/IMainMenu.h"
#include "data/ids/ECrateType.h"
#include "data/ids/ERewardVisualId.h"
#include "net/records/CTransportReward.h"
#include "services/ECurrencyModificationSource.h"
#include <optional>
#include <string_view>

class CClaimQueuedRewardResponse;

// The rewards that wait on the server. Each one is shown, then confirmed with RewardSeen; only then it belongs to the
// player. This repeats until the queue is empty. The open requests (CPendingRequest::EFor) tell the current step:
//
//     pressed ──> shown ──> seen ──> the next one ──> shown ...
//     Press       Reward    Reward   NextReward       Reward
//
// Most pages use CRewardClaims instead of calling this class.
class CLocalInfoRewards {
public:
    void Replace(const std::optional<CTransportReward>& newReward, bool resetCompletely);
    // Shows a reward that was left over from an earlier session, and sends purchases that are paid but not delivered.
    void ClaimCurrent();

    // With a crate type, the reward is confirmed when the crate is opened, otherwise immediately.
    // `newOnLastRewardClaimed` is also called if an error ends the claim.
    void ClaimReward(const CTransportReward& reward, std::function<void()> newOnLastRewardClaimed = nullptr,
                     ECrateType crateType = ECrateType::None, bool bonusClaimed = false);
    // Shows and credits the reward. Does nothing outside the main menu: the server sends it again.
    void ApplyReward(const CTransportReward& reward, std::string_view cratePlacement,
                     ECurrencyModificationSource source, bool claim, const SRewardStarts& starts = {},
                     bool bonusClaimed = false);
    void ConfirmReward(std::string_view newGuid, ECrateType crateType, std::string_view cratePlacement,
                       bool bonusClaimed);
    void GetNextReward(); // requests it from the server; ends the claim if there is none
    void ResolveCachedStorePurchase(bool rewardPending);

    static bool claimingInProgress(); // also true while a purchase is validated
    // While a crate is awaited, no other reward can be collected, and requests show the waiting screen.
    void WaitForCrate(bool isAwaited) { isCrateAwaited = isAwaited; }
    bool WaitingForCrate() const { return isCrateAwaited; }
    void OnMainMenuUnload(); // drops callbacks into the menu
    static bool IsCrate(ERewardVisualId visual);
    std::string Current() const { return reward ? reward->guid : ""; }

private:
    void OnSeen(const CRewardSeenResponse& response);
    void ValidateQueuedReward(const CClaimQueuedRewardResponse& response);
    void EndClaim();

    std::optional<CTransportReward> reward; // the current one
    bool queueEmpty = true;                 // no more rewards after the current one
    bool isCrateAwaited = false;
    std::function<void()> onLastRewardClaimed;
};
