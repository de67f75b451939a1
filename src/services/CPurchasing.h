#pragma once
#include "platform/core/Describe.h"
#include "platform/services/StoreListener.h"
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Sells products for real money through the phone's store. A paid purchase is saved on this device until the game
// server has validated its receipt. Only CShop should buy here.
class CPurchasing final : public StoreListener {
public:
    void Init(); // requests all products from the store
    bool IsInited() const { return isInited; }
    bool InitializationFailed() const { return initializationFailed; }

    struct CRunningPurchaseSerialized {
        DESCRIBED(CRunningPurchaseSerialized)
        std::string token;     // the receipt
        std::string productId; // in the store
    };
    using OnCharged = std::function<void(const CRunningPurchaseSerialized&)>;
    using OnRefused = std::function<void(StoreError)>;

    // Only one purchase can run at a time. True: the store dialog opens, and one of the callbacks is called later.
    // False: the product isn't available, and no callback is called.
    bool BuyProductId(std::string_view productId, OnCharged callback, OnRefused purchaseFailedReason);

    // Null if the store isn't available or doesn't know the product.
    const StoreProduct* GetProductMetadata(std::string_view id) const;
    float GetProductPrice(std::string_view id) const; // 0 if unknown
    static std::string GetProductIdWithPostfix(std::string_view staticId) { return std::string(staticId); }
    static void ShowPurchaseFailed(StoreError error); // shows nothing if the player has cancelled

    static constexpr std::string_view RUNNING_PURCHASES_PREFS_KEY = "runningPurchases";

    static std::vector<CRunningPurchaseSerialized> GetRunningPurchases(); // oldest first
    static bool HaveSomePurchasesToProcess() { return !GetRunningPurchases().empty(); }
    // ignores duplicates; false if it couldn't be saved
    static bool AddRunningPurchase(const CRunningPurchaseSerialized& purchase);
    static void ClearRunningPurchase(std::string_view token);

private:
    struct CRunningPurchase {
        std::string productId;
        OnCharged callback;
        OnRefused purchaseFaileReason;
    };

    void OnReady() override { isInited = true; }
    void OnStartFailed(StoreStartError reason, std::string_view text) override;
    StoreAnswer OnBought(const StoreProduct& product) override;
    void OnFailed(const StoreProduct& product, StoreError reason) override;
    std::optional<CRunningPurchase> TakeRunning(const StoreProduct& product);

    bool isInited = false;
    bool initializationFailed = false;
    std::optional<CRunningPurchase> runningPurchase; // while the store dialog is open
};
