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
// next one follows until none waits.
//
//     rewards.ClaimReward(answer.reward, [this] { Unlock(); });   // a menu has shown it itself
//     rewards.ApplyReward(answer.rewards, "Shop", source, true);  // it is shown here
class CLocalInfoRewards {
public:
    void Replace(const std::optional<CTransportReward>& pReward, bool resetCompletely);
    // Shows what an earlier start left unseen, and sends what was charged and not yet delivered.
    void ClaimCurrent();

    // With a crate's type its opening confirms it, else it is confirmed at once. "Last": also when an error ends the
    // claim.
    void ClaimReward(const CTransportReward& pReward, std::function<void()> pOnLastRewardClaimed = nullptr,
                     ECrateType pCrateType = ECrateType::None, bool pForceLockScreen = false);
    void ApplyReward(const CTransportReward& pReward, std::string_view pCratePlacement,
                     ECurrencyModificationSource pSource, bool pClaim, const SRewardStarts& pStarts = {},
                     bool pForceLockScreen = false);
    void ConfirmReward(std::string_view pGuid, ECrateType pCrateType, std::string_view pCratePlacement,
                       bool pBonusClaimed, bool pForceLockScreen);
    void GetNextReward();
    void ResolveCachedStorePurchase(bool pRewardPending);

    // Hits that are sent while a crate is on its way show the waiting screen.
    void WaitForCrate(bool isAwaited) { waitForCrate = isAwaited; }
    bool WaitingForCrate() const { return waitForCrate; }
    void OnMainMenuUnload(); // whatever is under way ends with its menu
    static bool IsCrate(ERewardVisualId visual);
    std::string Current() const { return reward ? reward->guid : ""; }

    bool claimingInProgress = false; // or a purchase is being validated

private:
    bool IsUnderWay(std::string_view guid) const;
    void TellSeen(const std::string& guid, bool isCrate, bool hasBonus, bool lockScreen, int visit);
    void ApplyCurrentReward();
    void AskForNext();
    void OnSeen(const CRewardSeenResponse& answer, bool isCrate);
    void TakeTotals(const CRewardSeenResponse& answer) const;
    void ValidateQueuedReward(const CClaimQueuedRewardResponse& answer);
    void EndClaim();

    bool queueEmpty = true;
    bool isAskingForNext = false;
    std::optional<CTransportReward> reward; // the current one
    std::vector<std::string> underWay;      // guids of those that are shown, and not yet confirmed
    std::function<void()> onLastRewardClaimed;
    bool waitForCrate = false;
};
