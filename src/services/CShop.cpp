/*
 * Takes a purchase from the order to the reward. Real money goes through the store first, in-game
 * currencies go straight to Send(), which asks the server. Success leads to OnProduct() or
 * ChampServerResponse(), an error to OnFailed(), and both ways pass through End(), which calls the
 * caller back. The lists sent and failed hold receipt tokens and decide which receipts
 * SendRunningPurchase() may send again. A receipt is cleared only once the server has accepted or
 * refused it, so a lost response doesn't cost the player the goods.
 */
#include "services/CShop.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/IMainMenu.h"
#include "app/IRunningBattle.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "data/ids/ECurrencyType.h"
#include "net/client/CServerHits.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/core/Log.h"
#include "platform/scene/Component.h"
#include "platform/scene/SceneObject.h"
#include "platform/text/Format.h"
#include "services/CAnalytics.h"
#include "services/CSmartSegmentation.h"
#include "services/CSoundEngine.h"
#include <algorithm>
#include <utility>

// Reward slots may hold None, which is skipped before the lookup in the reward table. An unknown
// product has no crate.
bool CShop::ContainsCrate(EProductId id) {
    const CProductBase* product = CConfigGameValues::store().GetProduct(id);
    return product && std::ranges::any_of(product->rewards, [](ERewardId reward) {
               return reward != ERewardId::None && IsCrate(CConfigGameValues::rewards()[reward].rewardVisual);
           });
}

void CShop::ShowPurchaseError(EErrorState error) {
    // after other errors the receipt is sent again
    const bool isRefused = error == EErrorState::InvalidPurchaseValidation;
    const std::string texts = std::string("Dialog.Error.Purchase.") + (isRefused ? "Refused" : "ServerOffline");
    CBaseGame::Instance()->PersistentMenuManager().Ask([texts](CUiMenuDialog& dialog) {
        const std::string content = texts + ".Content";
        if (IRunningBattle::Current()) // a restart would interrupt the run; the main menu sends the receipt again
            dialog.InitAsOneButton(nullptr, content);
        else
            dialog.InitAsOneButton([] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); }, content)
                .SetConfirmButtonText("Dialog.Error.Restart");
        dialog.SetHeaderText(texts + ".Header", true);
    });
}

// --- Course of a purchase --------------------------------------------------------------------------------------------

struct CShop::SPurchase {
    EProductId product; // None: a champion
    EChampionId champion;
    SOrder order;
    bool hasCrate;

    SNote note;
    // Evaluated once, when the record is made, so a new purchase stays new after Charge() has
    // stored its token. It has to stand between note and open, because members are initialised in
    // order of declaration.
    bool isOld = !note.token.empty(); // from an earlier session: no caller waits for the result

    // Open until the purchase ends. Rewards of old purchases are claimed by the account.
    CPendingRequest open{isOld ? CPendingRequest::EFor::Reward : CPendingRequest::EFor::Anything, note.token};
    // Null for a purchase made during a run. IsMenuAlive() then compares null with null, and turns
    // false as soon as a menu exists.
    const IMainMenu* menu = IMainMenu::Current();
    bool IsMenuAlive() const { return menu == IMainMenu::Current() && open.IsMenuAlive(); }
    bool isCrateAwaited = false;
};

// The callbacks of the store and the server share this record, which keeps it alive until the last
// of them is gone. A champion is passed with EProductId::None and never counts as a crate.
CShop::Purchase CShop::Begin(EProductId product, EChampionId champion, SOrder order, SNote note) {
    const bool hasCrate = product != EProductId::None && ContainsCrate(product);
    return std::make_shared<SPurchase>(SPurchase{product, champion, std::move(order), hasCrate, std::move(note)});
}

// An unknown product, or one that isn't a CProductStore, gives an empty store id, for which
// Charge() ends the purchase as failed.
void CShop::BuyForRealMoney(EProductId productId, SOrder order) {
    const auto* product = dynamic_cast<const CProductStore*>(CConfigGameValues::store().GetProduct(productId));
    Charge(Begin(productId, EChampionId::None, std::move(order)), product ? product->productId : "");
}

void CShop::BuyChampForRealMoney(EChampionId champId, SOrder order) {
    const CChampionData* champion = CConfigGameValues::champions()[champId];
    Charge(Begin(EProductId::None, champId, std::move(order)), champion ? champion->price.storeProductId : "");
}

// The note stays empty here. Its empty token tells the later steps that there is no receipt to
// track or clear.
void CShop::BuyProductInternal(EProductId productId, SOrder order) {
    Send(Begin(productId, EChampionId::None, std::move(order)));
}

void CShop::BuyChamp(EChampionId id, SOrder order) { Send(Begin(EProductId::None, id, std::move(order))); }

// The main menu was reloaded while the store dialog was open. The new one sends the receipt and shows the rewards.
static void LeaveToNextMenu() {
    // The receipt isn't in the sent list yet, so SendRunningPurchase() won't skip it.
    if (IMainMenu::Current())
        Account().rewardsToClaim.ResolveCachedStorePurchase(false);
}

void CShop::Charge(const Purchase& purchase, std::string_view storeId) {
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    // The empty id is tested first, so the store is never asked for it.
    const bool isAsking = !storeId.empty() && CBaseGame::Instance()->Purchasing().BuyProductId(
                                                  CPurchasing::GetProductIdWithPostfix(storeId),
                                                  [this, purchase, &menus](const SNote& note) {
                                                      // Close the waiting screen before the menu is
                                                      // checked, or the early return would leave it open.
                                                      menus.SetActiveInappWaitingScreen(false);
                                                      if (!purchase->IsMenuAlive())
                                                          return LeaveToNextMenu();
                                                      // Send() reads the token, so the receipt has to be
                                                      // stored first.
                                                      purchase->note = note;
                                                      Send(purchase);
                                                      if (purchase->order.onStoreValidation && purchase->IsMenuAlive())
                                                          purchase->order.onStoreValidation();
                                                  },
                                                  [this, purchase, &menus](StoreError reason) {
                                                      // The note is still empty, so End() adds nothing to
                                                      // the failed receipts.
                                                      menus.SetActiveInappWaitingScreen(false);
                                                      End(purchase, false);
                                                      CPurchasing::ShowPurchaseFailed(reason);
                                                  });
    if (isAsking)
        return menus.SetActiveInappWaitingScreen(true);
    // Reached with an empty store id or if BuyProductId() returned false. The caller gets onFail
    // before this method returns.
    End(purchase, false);
    Explain("Menu.Shop.Tooltip.NotSold");
}

void CShop::Send(const Purchase& purchase) {
    const std::string& token = purchase->note.token;
    if (!token.empty())
        sent.push_back({token, purchase->open});
    // Remembers that this purchase switched the waiting on, so that End() switches it off only in
    // that case.
    purchase->isCrateAwaited = purchase->hasCrate && purchase->menu && purchase->IsMenuAlive();
    if (purchase->isCrateAwaited) // no other crate may be opened meanwhile
        Account().rewardsToClaim.WaitForCrate(true);

    // Within this method, this hides the member of the same name, the list of tokens.
    const auto failed = [this, purchase](EErrorState why) { OnFailed(purchase, why); };
    // One request goes out: for the product if there is one, otherwise for the champion. The pack
    // named ends holds the callbacks supplied by AskForAccount(). The value of lock is fixed now,
    // not when the hit is sent.
    if (purchase->product != EProductId::None)
        purchase->open.AskForAccount(
            [purchase, lock = purchase->hasCrate || !token.empty()](auto... ends) {
                Hits().ValidateShopPurchaseHit(purchase->product, purchase->note.token, ends..., lock);
            },
            [this, purchase](const CValidatePurchaseResponse& response) { OnProduct(purchase, response); }, failed);
    else
        purchase->open.AskForAccount(
            [purchase](auto... ends) { Hits().BuyChampionHit(purchase->champion, purchase->note.token, ends...); },
            [this, purchase](const CBuyChampionResponse& response) {
                // Update the account before End(), so that onServerValidation already finds the
                // new champion and balances there.
                ChampServerResponse(response, purchase->note, purchase->order.spendMoneySource);
                End(purchase, true);
            },
            failed);
}

void CShop::OnProduct(const Purchase& purchase, const CValidatePurchaseResponse& response) {
    CLocalUserInfo& account = Account();
    const SOrder& order = purchase->order;
    account.lastEnergyTick = response.lastEnergyTickTime;
    // If the menu no longer exists, the reward stays on the server and comes with the next record.
    const bool isShown = response.rewards && purchase->IsMenuAlive();
    // Skipped for orders made during a run and for callers that show the rewards themselves.
    // ValidatePurchaseServer() still handles the reward below.
    if (isShown && purchase->menu && order.applyReward)
        account.rewardsToClaim.ApplyReward(*response.rewards, order.cratePlacement, order.source, false, order.starts);
    // The callbacks run while the receipt is still stored. If one of them sends the next receipt,
    // this one isn't picked again, because its token is in the sent list.
    End(purchase, true, &response);
    // Without a menu to show it, the reward is removed from a copy: payment, quests and ads are
    // still recorded and the receipt is cleared, but nothing is claimed.
    CValidatePurchaseResponse taken = response;
    if (!isShown)
        taken.rewards.reset();
    ValidatePurchaseServer(taken, purchase->note, nullptr, order.spendMoneySource);
}

// All purchases end here: sold, cancelled, declined, refused or without a response.
void CShop::End(const Purchase& purchase, bool isSold, const CValidatePurchaseResponse* response) {
    const std::string& token = purchase->note.token;
    // Counted before the menu check and before onFail. So a failure counts even if the menu is
    // gone, and SendRunningPurchase(), when called by onFail, sees the new total.
    if (!isSold && !token.empty())
        failed.push_back(token);
    if (!purchase->menu) // bought during a run: the next menu sends it again
        std::erase_if(sent, [&token](const SSent& one) { return one.token == token; });
    // The callbacks may use objects of the old menu, so they are dropped with it.
    if (!purchase->IsMenuAlive())
        return;
    // Without a reward no crate will come, so the queue has to be released, or other crates would
    // stay blocked.
    if (purchase->isCrateAwaited && !(response && response->rewards))
        Account().rewardsToClaim.WaitForCrate(false);
    const SOrder& order = purchase->order;
    if (isSold && order.onServerValidation)
        order.onServerValidation(response);
    else if (!isSold && order.onFail)
        order.onFail();
}

// End() runs first, so that the count below includes this failure. None ends the purchase without
// a message.
void CShop::OnFailed(const Purchase& purchase, EErrorState error) {
    End(purchase, false);
    if (error == EErrorState::None)
        return;
    // The first failure of an old receipt gives a count of 1 and shows the dialog, the second
    // gives 2 and is only logged. A refusal passes on each time, because FailAction() has to clear
    // the receipt.
    const std::string& token = purchase->note.token;
    // The error dialog restarts the game, which sends the receipt again. Show it only once per session, or the player
    // could never play.
    if (purchase->isOld && error != EErrorState::InvalidPurchaseValidation && std::ranges::count(failed, token) > 1)
        return Log::Warning("A paid purchase could not be delivered yet: " + EnumName(error));
    FailAction(error, purchase->note);
}

void CShop::FailAction(EErrorState error, const SNote& note) {
    if (error == EErrorState::InvalidPurchaseValidation)
        CPurchasing::ClearRunningPurchase(note.token);
    // During a run each error gets the purchase dialog, whose button doesn't restart the game
    // there. An error other than these two shows the ServerOffline text in a run, but goes to
    // ShowError() in the menu.
    if (error == EErrorState::InvalidPurchaseValidation || error == EErrorState::ServerOffline ||
        IRunningBattle::Current())
        ShowPurchaseError(error);
    else
        CServerHits::ShowError(error);
}

// --- Receipts from earlier sessions ----------------------------------------------------------------------------------

// Points and passes aren't rewards: they only come with a full record.
static bool BringsRewards(EProductId id) {
    const CProductBase* product = CConfigGameValues::store().GetProduct(id);
    return product && std::ranges::any_of(product->rewards, [](ERewardId reward) { return reward != ERewardId::None; });
}

// Works as a chain: a call sends one receipt, whose callbacks call this method again. With
// receipts A and B, A is sent first. If it ends without a reward, next() skips A and sends B, and
// after B it calls ended. If A brings a reward, the chain stops there.
bool CShop::SendRunningPurchase(Callback ended) {
    constexpr int maxAttempts = 3; // per session, since some errors open a dialog each time
    // An open request stays listed even if its menu is gone, so its receipt isn't sent twice in
    // parallel. Finished ones from an earlier menu are dropped and may be sent again.
    std::erase_if(sent, [](const SSent& one) { return !one.request.IsMenuAlive() && !one.request.IsOpen(); });
    auto next = [this, ended] {
        if (!SendRunningPurchase(ended))
            ended();
    };
    for (const SNote& note : CPurchasing::GetRunningPurchases()) {
        if (Contains(sent, note.token, &SSent::token) || std::ranges::count(failed, note.token) >= maxAttempts)
            continue;
        const EProductId product = CConfigGameValues::store().GetProductIdByStoreId(note.productId);
        const CChampionData* champion = CConfigGameValues::champions().GetChampionByStoreId(note.productId);
        // The receipt is skipped but not cleared, and doesn't hold up the ones after it.
        if (product == EProductId::None && !champion) {
            Log::Warning("Unknown purchased product " + note.productId);
            continue;
        }
        // Without a product, the check above guarantees a champion, so the pointer isn't null
        // where it is used.
        Log::Info(product != EProductId::None
                      ? Format("Validating saved store purchase: {0}", static_cast<int>(product))
                      : Format("Validating saved champ purchase: {0}", static_cast<int>(champion->id)));
        Send(Begin(product, champion ? champion->id : EChampionId::None,
                   {.onServerValidation =
                        [next, product](const CValidatePurchaseResponse* response) {
                            // Such a product leaves nothing to claim, so its gain reaches the
                            // account through the full record. The chain doesn't wait for that.
                            if (response && !BringsRewards(product))
                                Hits().UserInfoHit(nullptr, &CServerHits::ShowError);
                            if (!response || !response->rewards)
                                next();
                        },
                    .onFail = next,
                    .source = ECurrencyModificationSource::CachedPurchase,
                    .cratePlacement = "CachedReward"},
                   note));
        return true;
    }
    return false;
}

// --- Responses -------------------------------------------------------------------------------------------------------

// There is no reward queue during a run, so confirm the reward immediately. If that fails, it comes in the main menu.
static void ConfirmInRun(const CTransportReward& reward) {
    Hits().RewardSeenHit(
        reward.guid, false,
        [](const CRewardSeenResponse& response) {
            CAnalytics::ServerCurrencyChanged(response.analyticsData);
            Account().quests.Update(response.currentQuests);
        },
        [](EErrorState error) { Log::Warning("The reward of a purchase could not be confirmed: " + EnumName(error)); },
        false);
}

// The bookkeeping also runs for a response without rewards. onClaimFinished is used only if the
// main menu claims a reward, so don't rely on it during a run.
void CShop::ValidatePurchaseServer(const CValidatePurchaseResponse& response, const SNote& note,
                                   Callback onClaimFinished, ESpendMoneySource spendMoneySource) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    CommonActionsAfterPurchase(note, spendMoneySource);
    account.quests.Update(response.modificatedQuests);
    account.remainingAds.Replace(response.remainingAds);
    if (!response.rewards)
        return;
    const CTransportReward& reward = *response.rewards;
    // During a run a plain reward is confirmed at once, while a crate is left unconfirmed.
    if (IMainMenu::Current())
        account.rewardsToClaim.ClaimReward(reward, std::move(onClaimFinished),
                                           VisualToCrate(reward.rewardVisualVisual));
    else if (!IsCrate(reward.rewardVisualVisual))
        ConfirmInRun(reward);
    account.specialOffers.Replace(reward.reward.avalibleSpecialOffers);
}

void CShop::ChampServerResponse(const CBuyChampionResponse& response, const SNote& note,
                                ESpendMoneySource spendMoneySource) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    if (IMainMenu* menu = IMainMenu::Current()) {
        auto show = [&](ECurrencyType type, int change) {
            if (change != 0)
                menu->ShowCurrency(type, change, ECurrencyModificationSource::BuyChampion, [] {});
        };
        // Differences need the old balances, so take them before SetFinalGold(). With 500 gold in
        // the account and 380 in the response, the change is -120, and 120 is reported as spent.
        const int gold = response.hardCurrency - account.Gold();
        show(ECurrencyType::Silver, response.softCurrency - account.Silver());
        show(ECurrencyType::Gold, gold);
        if (gold < 0)
            CAnalytics::SpendGoldCoins(-gold, CAnalytics::ChampToSpendSource(response.newData.id));
        constexpr uint32_t championJoins = 1388007784;
        CSoundEngine::PlaySound(championJoins, &menu->Root().GetObject());
    }
    CommonActionsAfterPurchase(note, spendMoneySource);
    account.champs.AddOrReplace(response.newData);
    // The server's totals replace the balances instead of being added to them.
    account.SetFinalSilver(response.softCurrency);
    account.SetFinalGold(response.hardCurrency);
    account.Cleanup(true, false);
}

void CShop::CommonActionsAfterPurchase(const SNote& note, ESpendMoneySource spendMoneySource) {
    // An empty token means that in-game currency was spent, so there is no receipt to clear.
    if (note.token.empty())
        return;
    CAnalytics::SpendRealMoney(note.productId, spendMoneySource);
    // SendRunningPurchase() can't repeat the receipt after this, so call the method only once the
    // server has validated it.
    CPurchasing::ClearRunningPurchase(note.token);
    CSmartSegmentation::SetIsPurchaser();
}
