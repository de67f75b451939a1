#include "services/CShop.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/IMainMenu.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "net/client/CHitEnd.h"
#include "net/client/CServerHits.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/core/Log.h"
#include "services/CAnalytics.h"
#include "services/CSmartSegmentation.h"
#include <algorithm>

static CServerHits& Hits() { return CBaseGame::Instance()->ServerHits(); }

bool CShop::ContainsCrate(EProductId pId) {
    const CProductBase* product = CConfigGameValues::store().GetProduct(pId);
    return product && std::ranges::any_of(product->rewards, [](ERewardId reward) {
               return reward != ERewardId::None && IsCrate(CConfigGameValues::rewards()[reward].rewardVisual);
           });
}

void CShop::ShowPurchaseError() {
    CBaseGame::Instance()->PersistentMenuManager().Ask([](CUiMenuDialog& dialog) {
        dialog
            .InitAsOneButton([] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); },
                             "Dialog.Error.Purchase.ServerOffline.Content")
            .SetHeaderText("Dialog.Error.Purchase.ServerOffline.Header", true)
            .SetConfirmButtonText("Dialog.Error.Restart");
    });
}

// --- Receipts of earlier starts --------------------------------------------------------------------------------------

bool CShop::SendRunningPurchase(Callback pEnded) {
    if (visit != Account().Visit())
        sent.clear();
    visit = Account().Visit();
    for (const SNote& note : CPurchasing::GetRunningPurchases()) {
        if (std::ranges::count(sent, note.token) > 0)
            continue;
        sent.push_back(note.token);
        if (EProductId product = CConfigGameValues::store().GetProductIdByStoreId(note.productId);
            product != EProductId::None) {
            SendProduct(product, note, pEnded);
            return true;
        }
        if (const CChampionData* champion = CConfigGameValues::champions().GetChampionByStoreId(note.productId)) {
            SendChampion(champion->id, note, pEnded);
            return true;
        }
        Log::Warning("Nobody knows what was bought as " + note.productId);
    }
    return false;
}

// An old receipt that is refused was used already, or never good: there is nothing to tell.
static void OnOldReceiptFailed(EErrorState error, const CShop::SNote& note) {
    if (error == EErrorState::InvalidPurchaseValidation)
        CPurchasing::ClearRunningPurchase(note.token);
    else if (error == EErrorState::ServerOffline)
        CShop::ShowPurchaseError();
    else
        CServerHits::ShowError(error);
}

void CShop::SendProduct(EProductId product, const SNote& note, const Callback& ended) {
    Log::Info("Validating saved store purchase: " + std::to_string(static_cast<int>(product)));
    const bool hasCrate = ContainsCrate(product);
    if (hasCrate)
        Account().SetCurrencyOutOfSync(true);
    auto failed = [hasCrate, ended, visit = visit] {
        if (visit != Account().Visit())
            return;
        if (hasCrate)
            Account().SetCurrencyOutOfSync(false);
        ended();
    };
    const CHitEnd end(failed);
    Hits().ValidateShopPurchaseHit(
        product, note.token,
        [this, end, failed, note, hasCrate, visit = visit](const CValidatePurchaseResponse& answer) {
            end.Came();
            CLocalInfoRewards& rewards = Account().rewardsToClaim;
            const bool isShown = visit == Account().Visit() && answer.rewards;
            if (isShown) {
                rewards.WaitForCrate(hasCrate);
                rewards.ApplyReward(*answer.rewards, "CachedReward", ECurrencyModificationSource::CachedPurchase,
                                    false);
            }
            ValidatePurchaseServer(answer, note);
            if (!isShown)
                failed();
        },
        [end, failed, note](EErrorState error) {
            end.Came();
            OnOldReceiptFailed(error, note);
            failed();
        },
        true);
}

void CShop::SendChampion(EChampionId champion, const SNote& note, const Callback& ended) {
    Log::Info("Validating saved champ purchase: " + std::to_string(static_cast<int>(champion)));
    const CHitEnd end(ended);
    Hits().BuyChampionHit(
        champion, note.token,
        [this, end, note, ended](const CBuyChampionResponse& answer) {
            end.Came();
            ChampServerResponse(answer, note);
            ended();
        },
        [end, note, ended](EErrorState error) {
            end.Came();
            OnOldReceiptFailed(error, note);
            ended();
        });
}

// --- What the server has answered ------------------------------------------------------------------------------------

void CShop::ValidatePurchaseServer(const CValidatePurchaseResponse& pResponse, const SNote& pNote,
                                   Callback pOnClaimFinished) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(pResponse.analyticsData);
    CommonActionsAfterPurchase(pNote);
    account.lastEnergyTick = pResponse.lastEnergyTickTime;
    account.quests.Update(pResponse.modificatedQuests);
    account.remainingAds.Replace(pResponse.remainingAds);
    if (!pResponse.rewards)
        return;
    const CTransportReward& reward = *pResponse.rewards;
    if (IMainMenu::Current() && !IsCrate(reward.rewardVisualVisual))
        account.rewardsToClaim.ClaimReward(reward, std::move(pOnClaimFinished));
    account.specialOffers.Replace(reward.reward.avalibleSpecialOffers);
}

void CShop::ChampServerResponse(const CBuyChampionResponse& pResponse, const SNote& pNote) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(pResponse.analyticsData);
    if (IMainMenu* menu = IMainMenu::Current()) {
        auto show = [&](ECurrencyType type, int change) {
            if (change != 0)
                menu->ShowCurrency(type, change, ECurrencyModificationSource::BuyChampion, [] {});
        };
        show(ECurrencyType::Silver, pResponse.softCurrency - account.Silver());
        show(ECurrencyType::Gold, pResponse.hardCurrency - account.Gold());
    }
    CommonActionsAfterPurchase(pNote);
    account.champs.AddOrReplace(pResponse.newData);
    account.SetFinalSilver(pResponse.softCurrency);
    account.SetFinalGold(pResponse.hardCurrency);
    account.Cleanup(true, false);
}

void CShop::CommonActionsAfterPurchase(const SNote& pNote) {
    if (pNote.token.empty())
        return;
    CPurchasing::ClearRunningPurchase(pNote.token);
    CSmartSegmentation::SetIsPurchaser();
}
