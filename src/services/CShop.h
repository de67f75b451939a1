#pragma once
#include "app/IMainMenu.h"
#include "data/ids/EErrorState.h"
#include "data/ids/EProductId.h"
#include "net/client/CPendingRequest.h"
#include "services/CPurchasing.h"
#include "services/ECurrencyModificationSource.h"
#include "services/ESpendMoneySource.h"
#include <functional>
#include <memory>

class CBuyChampionResponse;
class CValidatePurchaseResponse;
enum class EChampionId : uint8_t;

// Sells products and champions for real money or the player's currencies. Sends the receipts of the store to the game
// server, and gives the player the rewards.
//
//     shop.BuyForRealMoney(product, {.onServerValidation = [this](const auto*) { Celebrate(); },
//                                    .onFail = [this] { isBuying = false; },
//                                    .source = ECurrencyModificationSource::BonusPack});
//
// Each purchase ends with exactly one of these two callbacks, maybe inside the call, so disable buttons before it.
// Neither is called if the menu in which the purchase started no longer exists.
class CShop {
public:
    using SNote = CPurchasing::CRunningPurchaseSerialized; // empty for what costs no money
    using Callback = std::function<void()>;

    struct SOrder {
        Callback onStoreValidation = {}; // the store has charged the player; the server hasn't validated the receipt
        // Null for a champion. Contains no rewards if the server already knew the receipt.
        std::function<void(const CValidatePurchaseResponse*)> onServerValidation = {};
        Callback onFail = {};
        ECurrencyModificationSource source = ECurrencyModificationSource::None;
        bool applyReward = true; // false: the caller shows the rewards; required during a run
        ESpendMoneySource spendMoneySource = ESpendMoneySource::Shop;
        std::string cratePlacement = {};
        SRewardStarts starts = {};
    };
    void BuyForRealMoney(EProductId productId, SOrder order);
    void BuyChampForRealMoney(EChampionId champId, SOrder order);
    // The server deducts the price. The caller updates the status bar.
    void BuyProductInternal(EProductId productId, SOrder order);
    void BuyChamp(EChampionId id, SOrder order);

    static bool ContainsCrate(EProductId id);
    static void ShowPurchaseError(EErrorState error);

    // Sends receipts from earlier sessions, the oldest first, each once per visit of the main menu and at most three
    // times per session. False if there are none. `ended` is called if no reward follows that would have to be claimed.
    bool SendRunningPurchase(Callback ended);

    // For a validated purchase. Rewards without a crate are claimed immediately.
    void ValidatePurchaseServer(const CValidatePurchaseResponse& response, const SNote& note,
                                Callback onClaimFinished = nullptr,
                                ESpendMoneySource spendMoneySource = ESpendMoneySource::Shop);
    void ChampServerResponse(const CBuyChampionResponse& response, const SNote& note,
                             ESpendMoneySource spendMoneySource = ESpendMoneySource::Shop);
    void FailAction(EErrorState error, const SNote& note);
    void CommonActionsAfterPurchase(const SNote& note, ESpendMoneySource spendMoneySource);

private:
    struct SPurchase;
    using Purchase = std::shared_ptr<SPurchase>;

    struct SSent {
        std::string token;
        CPendingRequest request;
    };

    Purchase Begin(EProductId product, EChampionId champion, SOrder order, SNote note = {});
    void Charge(const Purchase& purchase, std::string_view storeId);
    void Send(const Purchase& purchase);
    void OnProduct(const Purchase& purchase, const CValidatePurchaseResponse& response);
    void OnFailed(const Purchase& purchase, EErrorState error);
    void End(const Purchase& purchase, bool isSold, const CValidatePurchaseResponse* response = nullptr);

    std::vector<SSent> sent;         // receipts sent during this visit of the menu, or still without a response
    std::vector<std::string> failed; // since the app started; one entry per failure
};
