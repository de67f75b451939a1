/*
 * Leads each reward from the server through showing, confirming and fetching the next one.
 * ApplyReward shows it in the main menu, and ConfirmReward reports it as seen, at once or when the
 * crate's callback runs. The response leads through OnSeen to GetNextReward, which asks for queued
 * rewards until `queueEmpty` is set and no request is running. Then EndClaim calls the stored
 * callback, and paid purchases go out. `reward` and `queueEmpty` are shared by these steps and can
 * change between a request and its response.
 */
#include "account/CLocalInfoRewards.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/RewardVisuals.h"
#include "net/client/CServerHits.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "platform/core/Log.h"
#include "services/CAnalytics.h"
#include "services/CShop.h"
#include <utility>

using EFor = CPendingRequest::EFor;

bool CLocalInfoRewards::IsCrate(ERewardVisualId visual) { return ::IsCrate(visual); }

bool CLocalInfoRewards::claimingInProgress() {
    return CPendingRequest::IsAnyPending(EFor::Reward) || CPendingRequest::IsAnyPending(EFor::NextReward);
}

void CLocalInfoRewards::Replace(const std::optional<CTransportReward>& newReward, bool resetCompletely) {
    // A reward's own queue decides. Without a reward the old value stays, unless `resetCompletely`
    // forces it to true.
    queueEmpty = newReward ? newReward->nextQueuedRewards.empty() : queueEmpty || resetCompletely;
    reward = newReward;
}

void CLocalInfoRewards::OnMainMenuUnload() {
    isCrateAwaited = false;
    onLastRewardClaimed = nullptr;
}

// --- Rewards left from an earlier session ----------------------------------------------------------------------------

void CLocalInfoRewards::ClaimCurrent() {
    constexpr bool bonusClaimed = true; // the state is not stored, so assume it
    // A copy, so that clearing `reward` meanwhile affects neither the reference passed on nor the
    // check at the end.
    const std::optional<CTransportReward> current = reward;
    if (current && !CPendingRequest::IsAnyPending(EFor::Reward, current->guid)) // a menu may be showing it
        ApplyReward(*current, "CachedReward", ECurrencyModificationSource::CachedReward, true, {}, bonusClaimed);
    ResolveCachedStorePurchase(current.has_value());
}

// Send paid purchases only after the reward is confirmed.
void CLocalInfoRewards::ResolveCachedStorePurchase(bool rewardPending) {
    if (!rewardPending && !claimingInProgress())
        CBaseGame::Instance()->Shop().SendRunningPurchase([this] { EndClaim(); });
}

// --- Showing and confirming ------------------------------------------------------------------------------------------

void CLocalInfoRewards::ApplyReward(const CTransportReward& reward, std::string_view cratePlacement,
                                    ECurrencyModificationSource source, bool claim, const SRewardStarts& starts,
                                    bool bonusClaimed) {
    IMainMenu* menu = IMainMenu::Current();
    if (!menu)
        return; // the server sends it again with the next record
    const ECrateType crate = VisualToCrate(reward.rewardVisualVisual);
    if (crate != ECrateType::None) {
        WaitForCrate(false);
        // The callback may run much later, so it owns copies of guid and placement. Its `open`
        // marks the reward as being shown, which ClaimCurrent and ValidateQueuedReward check by
        // guid.
        menu->ShowCrate(reward, source,
                        [this, open = CPendingRequest(EFor::Reward, reward.guid), guid = reward.guid, crate,
                         placement = std::string(cratePlacement)](bool bonus) {
                            // If the menu has gone, the reward stays unconfirmed.
                            if (open.IsMenuAlive())
                                ConfirmReward(guid, crate, placement, bonus);
                        });
    } else {
        for (const CTransportRewardItem& item : reward.reward.rewards)
            Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
        menu->ShowGains(reward, source, starts);
    }
    if (!reward.reward.boosters.empty())
        menu->ShowBoosters(reward.reward.boosters, starts);
    // Without `claim` the reward is just shown, and confirming a reward without a crate is left to
    // the caller.
    if (!claim)
        return;
    Log::Info("Claiming unseen reward: " + reward.guid);
    ClaimReward(reward, nullptr, crate, bonusClaimed);
}

void CLocalInfoRewards::ClaimReward(const CTransportReward& reward, std::function<void()> newOnLastRewardClaimed,
                                    ECrateType crateType, bool bonusClaimed) {
    Log::Info("Claiming reward " + reward.guid);
    queueEmpty = reward.nextQueuedRewards.empty();
    // An empty callback doesn't replace one that is still waiting for the end of the queue.
    if (newOnLastRewardClaimed)
        onLastRewardClaimed = std::move(newOnLastRewardClaimed);
    // A crate is confirmed by the callback given to ShowCrate, not here; confirming it now would
    // report it before it is opened.
    if (crateType == ECrateType::None)
        ConfirmReward(reward.guid, ECrateType::None, "", bonusClaimed);
}

void CLocalInfoRewards::ConfirmReward(std::string_view newGuid, ECrateType crateType, std::string_view cratePlacement,
                                      bool bonusClaimed) {
    CLocalUserInfo& account = Account();
    if (account.tutorialState == ETutorialState::IngamePhaseCompleted)
        account.tutorialState = ETutorialState::MenuChestPhaseCompleted;
    if (crateType != ECrateType::None)
        CAnalytics::OpenChest(crateType, cratePlacement);
    // The view may point into `reward`, which the response handler resets, so the lambdas need
    // their own string.
    const std::string guid(newGuid);
    const CPendingRequest open(EFor::Reward, guid);
    open.AskForAccount([guid, bonusClaimed, lock = WaitingForCrate()](
                           auto... ends) { Hits().RewardSeenHit(guid, bonusClaimed, ends..., lock); },
                       [this, open, guid](const CRewardSeenResponse& response) {
                           CAnalytics::ServerCurrencyChanged(response.analyticsData);
                           // A newer record may have put another reward here meanwhile; that one
                           // must stay.
                           if (reward && reward->guid == guid)
                               reward.reset();
                           Account().SetFinals(response.newData);
                           Account().specialOffers.Replace(response.avalibleSpecialOffers);
                           // The account data above is applied in any case; just the steps that
                           // involve the menu depend on it.
                           if (open.IsMenuAlive())
                               OnSeen(response);
                       },
                       [this, open] {
                           if (open.IsMenuAlive())
                               EndClaim();
                       });
    Log::Info("Reward seen: " + guid);
}

void CLocalInfoRewards::OnSeen(const CRewardSeenResponse& response) {
    // Relies on `queueEmpty` as set when this reward was claimed or by a later record.
    GetNextReward();
    Account().quests.Update(response.currentQuests);
    if (IMainMenu* menu = IMainMenu::Current())
        menu->OnRewardConfirmed(response);
    if (auto callback = onLastRewardClaimed)
        callback();
}

// --- Queue -----------------------------------------------------------------------------------------------------------

void CLocalInfoRewards::GetNextReward() {
    if (CPendingRequest::IsAnyPending(EFor::NextReward))
        return; // its response tells whether more rewards follow
    if (!queueEmpty)
        return CPendingRequest(EFor::NextReward)
            .Ask([lock = WaitingForCrate()](auto... ends) { Hits().ClaimQueuedRewardHit("", ends..., lock); },
                 [this](const CClaimQueuedRewardResponse& response) { ValidateQueuedReward(response); },
                 [this](EErrorState why) {
                     Log::Error("Server error while claiming rewards: " + EnumName(why));
                     // Also sets `queueEmpty`, so a failed request isn't repeated at once.
                     EndClaim();
                 });
    if (claimingInProgress() || Hits().HitsInQueue() > 0)
        return; // their responses may contain more rewards
    EndClaim();
    // Nothing is pending at this point, so a stored purchase may go out unless the callback in
    // EndClaim has started a new claim.
    ResolveCachedStorePurchase(false);
}

void CLocalInfoRewards::ValidateQueuedReward(const CClaimQueuedRewardResponse& response) {
    const CTransportReward& next = response.reward;
    queueEmpty = next.nextQueuedRewards.empty();
    // Without this, confirming the record's reward later would take `queueEmpty` from an outdated
    // list and ask for `next` again.
    if (reward) // the record's reward may not have been shown yet, and `next` has left its queue
        reward->nextQueuedRewards = next.nextQueuedRewards;
    if (next.guid.empty()) // a full record has delivered the last one meanwhile
        return GetNextReward();
    Account().specialOffers.Replace(next.reward.avalibleSpecialOffers);
    if (CPendingRequest::IsAnyPending(EFor::Reward, next.guid)) // a menu is showing it and will confirm it
        return GetNextReward();
    ApplyReward(next, "CachedReward", ECurrencyModificationSource::CachedReward, true);
}

// No more rewards: notify the caller of ClaimReward.
void CLocalInfoRewards::EndClaim() {
    queueEmpty = true;
    WaitForCrate(false);
    // The member is emptied before the call, so the callback runs once and may itself store a new
    // one through ClaimReward.
    if (auto callback = std::exchange(onLastRewardClaimed, nullptr))
        callback();
}
