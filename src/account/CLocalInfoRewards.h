#pragma once
#include "app/IMainMenu.h"
#include "data/ids/ECrateType.h"
#include "data/ids/ERewardVisualId.h"
#include "net/records/CTransportReward.h"
#include "services/ECurrencyModificationSource.h"
#include <optional>
#include <string_view>

class CClaimQueuedRewardResponse;

// The rewards that the server holds ready: each is shown, then reported as seen, and only then the player has it. The
// next one follows until none waits. How far each has come, its open request knows:
//
//     pressed ──> shown ──> seen ──> the next one ──> shown ...
//     Press       Reward    Reward   NextReward       Reward
//
// Most pages come here through CRewardClaims.
class CLocalInfoRewards {
public:
    void Replace(const std::optional<CTransportReward>& newReward, bool resetCompletely);
    // Shows what an earlier start left unseen, and sends what was charged and not yet delivered.
    void ClaimCurrent();

    // With a crate's type its opening confirms it, else it is confirmed at once. "Last": also when an error ends the
    // claim.
    void ClaimReward(const CTransportReward& reward, std::function<void()> newOnLastRewardClaimed = nullptr,
                     ECrateType crateType = ECrateType::None, bool bonusClaimed = false);
    void ApplyReward(const CTransportReward& reward, std::string_view cratePlacement,
                     ECurrencyModificationSource source, bool claim, const SRewardStarts& starts = {},
                     bool bonusClaimed = false);
    void ConfirmReward(std::string_view newGuid, ECrateType crateType, std::string_view cratePlacement,
                       bool bonusClaimed);
    void GetNextReward();
    void ResolveCachedStorePurchase(bool rewardPending);

    static bool claimingInProgress(); // or a purchase is being validated
    // Nobody takes another one meanwhile, and hits that are sent show the waiting screen.
    void WaitForCrate(bool isAwaited) { isCrateAwaited = isAwaited; }
    bool WaitingForCrate() const { return isCrateAwaited; }
    void OnMainMenuUnload(); // whatever is under way ends with its menu
    static bool IsCrate(ERewardVisualId visual);
    std::string Current() const { return reward ? reward->guid : ""; }

private:
    void OnSeen(const CRewardSeenResponse& answer);
    void ValidateQueuedReward(const CClaimQueuedRewardResponse& answer);
    void EndClaim();

    std::optional<CTransportReward> reward; // the current one
    bool queueEmpty = true;                 // behind it
    bool isCrateAwaited = false;
    std::function<void()> onLastRewardClaimed;
};
