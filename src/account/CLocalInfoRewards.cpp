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

using EFor = COpenRequest::EFor;

static CServerHits& Hits() { return CBaseGame::Instance()->ServerHits(); }

bool CLocalInfoRewards::IsCrate(ERewardVisualId visual) { return ::IsCrate(visual); }

bool CLocalInfoRewards::claimingInProgress() {
    return COpenRequest::IsAnyOpen(EFor::Reward) || COpenRequest::IsAnyOpen(EFor::NextReward);
}

void CLocalInfoRewards::Replace(const std::optional<CTransportReward>& pReward, bool resetCompletely) {
    queueEmpty = pReward ? pReward->nextQueuedRewards.empty() : queueEmpty || resetCompletely;
    reward = pReward;
}

void CLocalInfoRewards::OnMainMenuUnload() {
    isCrateAwaited = false;
    onLastRewardClaimed = nullptr;
}

// --- From the last record --------------------------------------------------------------------------------------------

void CLocalInfoRewards::ClaimCurrent() {
    const std::optional<CTransportReward> current = reward;
    if (current && !COpenRequest::IsAnyOpen(EFor::Reward, current->guid)) // a menu may be just showing it
        ApplyReward(*current, "CachedReward", ECurrencyModificationSource::CachedReward, true, {}, true);
    ResolveCachedStorePurchase(current.has_value());
}

// What was charged goes to the server after the reward: that may be something else.
void CLocalInfoRewards::ResolveCachedStorePurchase(bool pRewardPending) {
    if (!pRewardPending && !claimingInProgress())
        CBaseGame::Instance()->Shop().SendRunningPurchase([this] { EndClaim(); });
}

// --- Showing and claiming --------------------------------------------------------------------------------------------

void CLocalInfoRewards::ApplyReward(const CTransportReward& pReward, std::string_view pCratePlacement,
                                    ECurrencyModificationSource pSource, bool pClaim, const SRewardStarts& pStarts,
                                    bool pForceLockScreen) {
    IMainMenu* menu = IMainMenu::Current();
    if (!menu)
        return; // the server shows it again with the next record
    const ECrateType crate = VisualToCrate(pReward.rewardVisualVisual);
    if (crate != ECrateType::None) {
        WaitForCrate(false);
        menu->ShowCrate(pReward, pSource,
                        [this, open = COpenRequest(EFor::Reward, pReward.guid), guid = pReward.guid, crate,
                         placement = std::string(pCratePlacement)](bool bonus) {
                            if (open.IsHome())
                                ConfirmReward(guid, crate, placement, bonus, false);
                        });
    } else {
        for (const CTransportRewardItem& item : pReward.reward.rewards)
            Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
        menu->ShowGains(pReward, pSource, pStarts);
    }
    if (!pReward.reward.boosters.empty())
        menu->ShowBoosters(pReward.reward.boosters, pStarts);
    if (!pClaim)
        return;
    Log::Info("Claiming unseen reward: " + pReward.guid);
    ClaimReward(pReward, nullptr, crate, pForceLockScreen);
}

void CLocalInfoRewards::ClaimReward(const CTransportReward& pReward, std::function<void()> pOnLastRewardClaimed,
                                    ECrateType pCrateType, bool pForceLockScreen) {
    Log::Info("Claiming reward " + pReward.guid);
    queueEmpty = pReward.nextQueuedRewards.empty();
    if (pOnLastRewardClaimed)
        onLastRewardClaimed = std::move(pOnLastRewardClaimed);
    if (pCrateType == ECrateType::None) // the lock in the bonus's place is meant, though it looks like a slip
        ConfirmReward(pReward.guid, ECrateType::None, "", pForceLockScreen, false);
}

void CLocalInfoRewards::ConfirmReward(std::string_view pGuid, ECrateType pCrateType, std::string_view pCratePlacement,
                                      bool pBonusClaimed, bool pForceLockScreen) {
    CLocalUserInfo& account = Account();
    if (account.tutorialState == ETutorialState::IngamePhaseCompleted)
        account.tutorialState = ETutorialState::MenuChestPhaseCompleted;
    if (pCrateType != ECrateType::None)
        CAnalytics::OpenChest(pCrateType, pCratePlacement);
    const std::string guid(pGuid);
    const COpenRequest open(EFor::Reward, guid);
    open.AskForAccount([guid, pBonusClaimed, lock = pForceLockScreen || WaitingForCrate()](
                           auto... ends) { Hits().RewardSeenHit(guid, pBonusClaimed, ends..., lock); },
                       [this, open, guid](const CRewardSeenResponse& answer) {
                           CAnalytics::ServerCurrencyChanged(answer.analyticsData);
                           if (reward && reward->guid == guid)
                               reward.reset();
                           Account().SetFinals(answer.newData);
                           Account().specialOffers.Replace(answer.avalibleSpecialOffers);
                           if (open.IsHome())
                               OnSeen(answer);
                       },
                       [this, open] {
                           if (open.IsHome())
                               EndClaim();
                       });
    Log::Info("Reward seen: " + guid);
}

void CLocalInfoRewards::OnSeen(const CRewardSeenResponse& answer) {
    GetNextReward();
    Account().quests.Update(answer.currentQuests);
    if (IMainMenu* menu = IMainMenu::Current())
        menu->OnRewardConfirmed(answer);
    if (auto told = onLastRewardClaimed)
        told();
}

// --- The next one ----------------------------------------------------------------------------------------------------

void CLocalInfoRewards::GetNextReward() {
    if (COpenRequest::IsAnyOpen(EFor::NextReward))
        return; // it may be the last one: a second request would be refused, and throw out all that waits behind it
    if (!queueEmpty)
        return COpenRequest(EFor::NextReward)
            .Ask([lock = WaitingForCrate()](auto... ends) { Hits().ClaimQueuedRewardHit("", ends..., lock); },
                 [this](const CClaimQueuedRewardResponse& answer) { ValidateQueuedReward(answer); },
                 [this](EErrorState why) {
                     Log::Error("Server error while claiming rewards: " + EnumName(why));
                     EndClaim();
                 });
    if (claimingInProgress() || Hits().HitsInQueue() > 0)
        return; // one of them may bring more
    reward.reset();
    EndClaim();
    ResolveCachedStorePurchase(false);
}

void CLocalInfoRewards::ValidateQueuedReward(const CClaimQueuedRewardResponse& answer) {
    const CTransportReward& next = answer.reward;
    if (next.guid.empty())
        return EndClaim();
    Account().specialOffers.Replace(next.reward.avalibleSpecialOffers);
    if (reward) // the record's own may still wait to be shown: this one no longer follows it
        reward->nextQueuedRewards = next.nextQueuedRewards;
    if (COpenRequest::IsAnyOpen(EFor::Reward, next.guid)) { // a menu is showing it, and will confirm it
        queueEmpty = next.nextQueuedRewards.empty();
        return GetNextReward();
    }
    ApplyReward(next, "CachedReward", ECurrencyModificationSource::CachedReward, true);
}

// Nothing more comes: whoever waits may go on.
void CLocalInfoRewards::EndClaim() {
    queueEmpty = true;
    WaitForCrate(false);
    if (auto told = std::exchange(onLastRewardClaimed, nullptr))
        told();
}
