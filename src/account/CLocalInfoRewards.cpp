#include "account/CLocalInfoRewards.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/RewardVisuals.h"
#include "net/client/CHitEnd.h"
#include "net/client/CServerHits.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "platform/core/Log.h"
#include "services/CAnalytics.h"
#include "services/CShop.h"
#include <algorithm>
#include <utility>

static CServerHits& Hits() { return CBaseGame::Instance()->ServerHits(); }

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

void CLocalInfoRewards::OnMainMenuUnload() {
    claimingInProgress = waitForCrate = isAskingForNext = false;
    onLastRewardClaimed = nullptr;
    underWay.clear();
}

// --- From the last record --------------------------------------------------------------------------------------------

void CLocalInfoRewards::ClaimCurrent() {
    const bool isWaiting = reward.has_value();
    if (!isWaiting)
        claimingInProgress = false;
    else if (!IsUnderWay(reward->guid)) // a menu may be just showing it
        ApplyCurrentReward();
    ResolveCachedStorePurchase(isWaiting);
}

void CLocalInfoRewards::ApplyCurrentReward() {
    const CTransportReward current = *reward;
    if (IsCrate(current.rewardVisualVisual))
        Account().SetCurrencyOutOfSync(true);
    ApplyReward(current, "CachedReward", ECurrencyModificationSource::CachedReward, true, {}, true);
}

// What was charged goes to the server after the reward: that may be something else.
void CLocalInfoRewards::ResolveCachedStorePurchase(bool pRewardPending) {
    if (pRewardPending || claimingInProgress)
        return;
    claimingInProgress = CBaseGame::Instance()->Shop().SendRunningPurchase([this, visit = Account().Visit()] {
        if (visit == Account().Visit())
            EndClaim();
    });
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
        waitForCrate = false;
        menu->ShowCrate(pReward, pSource,
                        [this, visit = Account().Visit(), guid = pReward.guid, crate,
                         placement = std::string(pCratePlacement)](bool bonus) {
                            if (visit == Account().Visit())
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
    queueEmpty = pReward.nextQueuedRewards.empty();
    if (pCrateType != ECrateType::None)
        waitForCrate = false;
    claimingInProgress = true;
    Log::Info("Claiming reward " + pReward.guid);
    if (pOnLastRewardClaimed)
        onLastRewardClaimed = std::move(pOnLastRewardClaimed);
    if (!IsUnderWay(pReward.guid))
        underWay.push_back(pReward.guid);
    if (pCrateType == ECrateType::None)
        ConfirmReward(pReward.guid, ECrateType::None, "", pForceLockScreen, false);
}

void CLocalInfoRewards::ConfirmReward(std::string_view pGuid, ECrateType pCrateType, std::string_view pCratePlacement,
                                      bool pBonusClaimed, bool pForceLockScreen) {
    CLocalUserInfo& account = Account();
    if (account.tutorialState == ETutorialState::IngamePhaseCompleted)
        account.tutorialState = ETutorialState::MenuChestPhaseCompleted;
    const bool isCrate = pCrateType != ECrateType::None;
    if (isCrate)
        CAnalytics::OpenChest(pCrateType, pCratePlacement);
    TellSeen(std::string(pGuid), isCrate, pBonusClaimed, pForceLockScreen || waitForCrate, account.Visit());
    Log::Info("Reward seen: " + std::string(pGuid));
}

void CLocalInfoRewards::TellSeen(const std::string& guid, bool isCrate, bool hasBonus, bool lockScreen, int visit) {
    auto failed = [this, visit, isCrate, guid] {
        if (visit != Account().Visit())
            return;
        std::erase(underWay, guid);
        if (isCrate)
            Account().SetCurrencyOutOfSync(false);
        EndClaim();
    };
    const CHitEnd end = CHitEnd::OrAgain([=, this] { TellSeen(guid, isCrate, hasBonus, lockScreen, visit); }, failed);
    const auto answered = [this, visit, isCrate, guid](const CRewardSeenResponse& answer) {
        CAnalytics::ServerCurrencyChanged(answer.analyticsData);
        std::erase(underWay, guid);
        if (reward && reward->guid == guid)
            reward.reset();
        if (visit == Account().Visit())
            OnSeen(answer, isCrate);
        else
            TakeTotals(answer);
    };
    const auto refused = [failed](EErrorState error) {
        CServerHits::ShowError(error);
        failed();
    };
    Hits().RewardSeenHit(guid, hasBonus, end.Then(answered), end.Then(refused), lockScreen);
}

void CLocalInfoRewards::OnSeen(const CRewardSeenResponse& answer, bool isCrate) {
    CLocalUserInfo& account = Account();
    if (isCrate)
        account.SetCurrencyOutOfSync(false);
    GetNextReward();
    if (!claimingInProgress) // else the next one is shown already, and these totals don't hold it
        TakeTotals(answer);
    account.quests.Update(answer.currentQuests);
    if (IMainMenu* menu = IMainMenu::Current())
        menu->OnRewardConfirmed(answer);
    account.Cleanup(true, false);
    if (auto told = onLastRewardClaimed)
        told();
}

void CLocalInfoRewards::TakeTotals(const CRewardSeenResponse& answer) const {
    CLocalUserInfo& account = Account();
    account.specialOffers.Replace(answer.avalibleSpecialOffers);
    account.SetFinalGold(answer.newData.hardCurrency);
    account.SetFinalSilver(answer.newData.softCurrency);
    account.SetFinalEnergy(answer.newData.energy);
    account.SetFinalHolyWater(answer.newData.holyWater);
    account.SetFinalLuckyWheelSpins(answer.newData.luckyWheelSpins);
}

// --- The next one ----------------------------------------------------------------------------------------------------

void CLocalInfoRewards::GetNextReward() {
    if (isAskingForNext)
        return; // it may be the last one: a second request would be refused, and throw out all that waits behind it
    if (queueEmpty) {
        claimingInProgress = false;
        if (Hits().HitsInQueue() > 0)
            return; // one of them may bring more
        reward.reset();
        if (auto told = std::exchange(onLastRewardClaimed, nullptr))
            told();
        return ResolveCachedStorePurchase(false);
    }
    isAskingForNext = true;
    AskForNext();
}

void CLocalInfoRewards::AskForNext() {
    const int visit = Account().Visit();
    auto failed = [this, visit] {
        if (visit != Account().Visit())
            return;
        isAskingForNext = false;
        EndClaim();
    };
    const CHitEnd end = CHitEnd::OrAgain(
        [this, visit] {
            if (visit == Account().Visit())
                AskForNext();
        },
        failed);
    const auto answered = [this, visit](const CClaimQueuedRewardResponse& answer) {
        if (visit != Account().Visit())
            return;
        isAskingForNext = false;
        ValidateQueuedReward(answer);
    };
    const auto refused = [failed](EErrorState error) {
        Log::Error("Server error while claiming rewards: " + EnumName(error));
        failed();
    };
    Hits().ClaimQueuedRewardHit("", end.Then(answered), end.Then(refused), waitForCrate);
}

void CLocalInfoRewards::ValidateQueuedReward(const CClaimQueuedRewardResponse& answer) {
    const CTransportReward& next = answer.reward;
    if (next.guid.empty())
        return EndClaim();
    Account().specialOffers.Replace(next.reward.avalibleSpecialOffers);
    if (IsUnderWay(next.guid)) { // a menu is showing it, and will confirm it
        queueEmpty = next.nextQueuedRewards.empty();
        return GetNextReward();
    }
    const bool isCrate = IsCrate(next.rewardVisualVisual);
    if (isCrate && !waitForCrate) // whoever waits for one has set his mark
        Account().SetCurrencyOutOfSync(true);
    ApplyReward(next, "CachedReward", ECurrencyModificationSource::CachedReward, true);
}

// Nothing more comes: whoever waits may go on.
void CLocalInfoRewards::EndClaim() {
    claimingInProgress = false;
    queueEmpty = true;
    if (std::exchange(waitForCrate, false))
        Account().SetCurrencyOutOfSync(false);
    if (auto told = std::exchange(onLastRewardClaimed, nullptr))
        told();
}

bool CLocalInfoRewards::IsUnderWay(std::string_view guid) const { return std::ranges::count(underWay, guid) > 0; }
