/*
 * Takes a purchase from the request to a note on the device that survives a restart. Init offers
 * the product ids to the store, BuyProductId keeps the two callbacks in runningPurchase, and the
 * store answers through OnBought or OnFailed, which take them out again. OnBought extracts the
 * token from the receipt and saves it before it confirms. Notes stay in the preferences,
 * identified by token, until ClearRunningPurchase removes them, so a paid purchase is recorded
 * even if no request is running.
 */
#include "services/CPurchasing.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "data/CChampionData.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "engine/CPlayerPrefsX.h"
#include "platform/core/Log.h"
#include "platform/services/Store.h"
#include "platform/storage/Json.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Format.h"
#include "services/CAttribution.h"
#include <utility>

DESCRIBE(CPurchasing::CRunningPurchaseSerialized)
    FIELDS(token, productId)
END

namespace {
// The structure of a store receipt: three nested JSON texts.
struct SPayload {
    DESCRIBED(SPayload)
    std::string purchaseToken;
};
struct SGoogleReceipt {
    DESCRIBED(SGoogleReceipt)
    std::string json, signature;
};
struct SReceipt {
    DESCRIBED(SReceipt)
    std::string Store, TransactionID, Payload;
};

DESCRIBE(SPayload)
    FIELDS(purchaseToken)
END
DESCRIBE(SGoogleReceipt)
    FIELDS(json, signature)
END
DESCRIBE(SReceipt)
    FIELDS(Store, TransactionID, Payload)
END

// Empty if it is not a valid receipt. Only the name of the product is logged, not the receipt.
std::optional<std::string> TokenOf(const StoreProduct& product) {
    SReceipt receipt;
    SGoogleReceipt order;
    SPayload payload;
    // Each level is a text inside the one before: the receipt's Payload holds an SGoogleReceipt,
    // whose json holds the SPayload with the token. The chain stops at the first level that can't
    // be read, so the logged transaction may be empty.
    if (Json::Fill(receipt, product.receipt) && Json::Fill(order, receipt.Payload) && Json::Fill(payload, order.json) &&
        !payload.purchaseToken.empty())
        return std::move(payload.purchaseToken);
    Log::Error(Format("The receipt for {0} can't be read, transaction {1}", product.id, receipt.TransactionID));
    return {};
}

void Tell(const std::string& line) {
    if (CConfigDebug::Switches().enableDebugConsole)
        Log::Info(line);
}
} // namespace

void CPurchasing::Init() {
    if (isInited)
        return;
    std::vector<std::string> ids;
    // Empty ids are skipped and repeated ones dropped, so the store gets each id once.
    auto sell = [&ids](const std::string& id) {
        if (!id.empty() && !Contains(ids, id))
            ids.push_back(id);
    };
    // Only CProductStore entries are sold through the store; the cast passes over the rest.
    for (auto& [id, product] : CConfigGameValues::store().Products)
        if (const auto* sold = dynamic_cast<const CProductStore*>(product.get()))
            sell(sold->productId);
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        sell(champion->price.storeProductId);
    Service<Store>().Start(std::move(ids), *this);
}

void CPurchasing::OnStartFailed(StoreStartError reason, std::string_view text) {
    Log::Error("OnInitializeFailed InitializationFailureReason:" + EnumName(reason) + " message:" + std::string(text));
    initializationFailed = true;
}

// --- Buying ----------------------------------------------------------------------------------------------------------

bool CPurchasing::BuyProductId(std::string_view productId, OnCharged callback, OnRefused purchaseFailedReason) {
    // Each refusal returns before the new callbacks are stored, so a running purchase keeps its
    // own.
    if (runningPurchase)
        return false;
    if (!isInited) {
        Log::Info("BuyProductID FAIL. Not initialized.");
        return false;
    }
    const StoreProduct* product = GetProductMetadata(productId);
    if (!product || !product->isAvailable) {
        Tell("BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase. id " +
             std::string(productId));
        return false;
    }
    // A saved purchase that is still waiting doesn't block a new one, as the notes are told apart
    // by token.
    if (HaveSomePurchasesToProcess())
        Log::Warning("Requesting purchase while another purchase still pending!");
    Tell("Purchasing product asychronously: '" + product->id + "'");
    // Set before Buy, so that the callbacks are in place however soon the store answers.
    runningPurchase = {product->id, std::move(callback), std::move(purchaseFailedReason)};
    Service<Store>().Buy(product->id);
    return true;
}

// A purchase from an earlier session may arrive during another one, which must continue.
std::optional<CPurchasing::CRunningPurchase> CPurchasing::TakeRunning(const StoreProduct& product) {
    if (!runningPurchase || runningPurchase->productId != product.id)
        return {};
    // Emptied before a callback runs, so a callback is called at most once and may itself start
    // the next purchase.
    return std::exchange(runningPurchase, std::nullopt);
}

// Confirm the purchase to the store only after it is saved on this device.
StoreAnswer CPurchasing::OnBought(const StoreProduct& product) {
    const std::optional<std::string> token = TokenOf(product);
    // Taken even if the receipt is unreadable; otherwise BuyProductId would refuse all further
    // purchases.
    const std::optional<CRunningPurchase> running = TakeRunning(product);
    if (!token) {
        if (running && running->purchaseFaileReason)
            running->purchaseFaileReason(StoreError::BadSignature);
        return StoreAnswer::Complete;
    }
    CAttribution::LogIap(product);
    const CRunningPurchaseSerialized note{*token, product.id};
    // Saved before the callback runs, so the note already exists if the callback looks for it or
    // clears it.
    const bool isKept = AddRunningPurchase(note);
    if (running && running->callback)
        running->callback(note);
    // Pending leaves the purchase unconfirmed if the note couldn't be saved; if the store delivers
    // it again, AddRunningPurchase makes another attempt.
    return isKept ? StoreAnswer::Complete : StoreAnswer::Pending;
}

void CPurchasing::OnFailed(const StoreProduct& product, StoreError reason) {
    Tell(Format("OnPurchaseFailed: FAIL. Product: '{0}', PurchaseFailureReason: {1}", product.id, reason));
    if (const auto running = TakeRunning(product); running && running->purchaseFaileReason)
        running->purchaseFaileReason(reason);
}

const StoreProduct* CPurchasing::GetProductMetadata(std::string_view id) const {
    return isInited ? Service<Store>().Find(id) : nullptr;
}

float CPurchasing::GetProductPrice(std::string_view id) const {
    const StoreProduct* product = GetProductMetadata(id);
    return product ? static_cast<float>(product->price) : 0;
}

void CPurchasing::ShowPurchaseFailed(StoreError error) {
    if (error == StoreError::Cancelled)
        return;
    CBaseGame::Instance()->PersistentMenuManager().Ask([error](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton(nullptr, "Dialog.Error.OnPurchaseError", {static_cast<int>(error)});
    });
}

// --- Saved purchases -------------------------------------------------------------------------------------------------

using Purchases = std::vector<CPurchasing::CRunningPurchaseSerialized>;

// A single purchase is stored as an object, several as a list.
static bool SavePurchases(const Purchases& purchases) {
    constexpr std::string_view key = CPurchasing::RUNNING_PURCHASES_PREFS_KEY;
    // An empty list removes the key, which GetRunningPurchases reads as no purchases.
    if (purchases.empty())
        CPlayerPrefsX::DeleteKey(key);
    else if (!CPlayerPrefsX::SetString(key,
                                       purchases.size() == 1 ? Json::Write(purchases.front()) : Json::Write(purchases)))
        return false;
    return Preferences::Flush(); // write immediately, since it was paid
}

Purchases CPurchasing::GetRunningPurchases() {
    const std::string text = CPlayerPrefsX::GetString(RUNNING_PURCHASES_PREFS_KEY);
    if (text.empty())
        return {};
    // Text that isn't an object, or can't be read as one, is tried as a list, so both forms
    // written by SavePurchases are accepted: {..} for one note, [{..},{..}] for two.
    if (auto one = Json::IsObject(text) ? Json::Read<CRunningPurchaseSerialized>(text) : std::nullopt)
        return {std::move(*one)};
    if (auto several = Json::Read<Purchases>(text))
        return std::move(*several);
    Log::Error("The saved purchases are damaged");
    return {};
}

bool CPurchasing::AddRunningPurchase(const CRunningPurchaseSerialized& purchase) {
    Purchases purchases = GetRunningPurchases();
    // The token identifies the note, so a purchase delivered twice is stored once, while two
    // purchases of the same product are both kept.
    if (Contains(purchases, purchase.token, &CRunningPurchaseSerialized::token))
        return Preferences::Flush(); // the last write may have failed
    purchases.push_back(purchase);
    return SavePurchases(purchases);
}

void CPurchasing::ClearRunningPurchase(std::string_view token) {
    Purchases purchases = GetRunningPurchases();
    // An unknown token changes nothing and causes no write.
    if (std::erase_if(purchases, [&](const auto& one) { return one.token == token; }) > 0)
        SavePurchases(purchases);
}
