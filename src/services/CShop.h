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

// Sells products and hunters, for money or for what the player owns. Brings what was paid for from the store to the
// game server, and what the server gives for it to the player. The only one who sends a receipt.
//
//     shop.BuyForRealMoney(product, {.onServerValidation = [this](const auto*) { Celebrate(); },
//                                    .onFail = [this] { isBuying = false; },
//                                    .source = ECurrencyModificationSource::BonusPack});
//
// Each purchase ends with exactly one of these two, maybe inside the call: whoever locks himself does it before. Both
// are silent when the menu in which it began is gone.
class CShop {
public:
    using SNote = CPurchasing::CRunningPurchaseSerialized; // empty for what costs no money
    using Callback = std::function<void()>;

    struct SOrder {
        Callback onStoreValidation = {}; // the store has charged him; the server doesn't know yet
        // Null for a hunter. A receipt that the server knows already brings no reward a second time.
        std::function<void(const CValidatePurchaseResponse*)> onServerValidation = {};
        Callback onFail = {};
        ECurrencyModificationSource source = ECurrencyModificationSource::None;
        bool applyReward = true; // false: the caller shows it. In a run he must.
        ESpendMoneySource spendMoneySource = ESpendMoneySource::Shop;
        std::string cratePlacement = {};
        SRewardStarts starts = {};
    };
    void BuyForRealMoney(EProductId productId, SOrder order);
    void BuyChampForRealMoney(EChampionId champId, SOrder order);
    // The server takes the price from the account; what the purse shows is up to the caller.
    void BuyProductInternal(EProductId productId, SOrder order);
    void BuyChamp(EChampionId id, SOrder order);

    static bool ContainsCrate(EProductId id);
    static void ShowPurchaseError(EErrorState error);

    // Sends the receipts that earlier starts have left behind, the oldest first, each once in a visit of the menu. What
    // has failed three times waits for the next start of the app. False: there is none. "ended" comes when no reward
    // follows that would have to be claimed.
    bool SendRunningPurchase(Callback ended);

    // With a validated answer. A reward without a crate is claimed at once.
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
    void OnProduct(const Purchase& purchase, const CValidatePurchaseResponse& answer);
    void OnFailed(const Purchase& purchase, EErrorState error);
    void End(const Purchase& purchase, bool isSold, const CValidatePurchaseResponse* answer = nullptr);

    std::vector<SSent> sent;         // receipts, in this visit of the menu or still without an answer
    std::vector<std::string> failed; // since the app has started, once for each time
};
