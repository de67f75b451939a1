#pragma once
#include "platform/core/Describe.h"
#include "platform/services/StoreListener.h"
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What the phone's store sells for real money. A purchase is noted here from the moment in which the store has charged
// it until the game server has answered its receipt. CShop is the only one who buys.
class CPurchasing : public StoreListener {
public:
    void Init(); // asks the store for all that the game sells
    bool IsInited() const { return isInited; }
    bool InitializationFailed() const { return initializationFailed; }

    struct CRunningPurchaseSerialized {
        DESCRIBED(CRunningPurchaseSerialized)
        std::string token;     // the receipt
        std::string productId; // its name in the store
    };
    using OnCharged = std::function<void(const CRunningPurchaseSerialized&)>;
    using OnRefused = std::function<void(StoreError)>;

    // One at a time. True: the store asks the player, and one of the two comes later. False: it doesn't sell this now,
    // and neither comes.
    bool BuyProductId(std::string_view productId, OnCharged callback, OnRefused purchaseFailedReason);

    // Null while the store isn't open, or when it doesn't know the product.
    const StoreProduct* GetProductMetadata(std::string_view id) const;
    float GetProductPrice(std::string_view id) const; // 0 when nobody knows it
    static std::string GetProductIdWithPostfix(std::string_view staticId) { return std::string(staticId); }
    static void ShowPurchaseFailed(StoreError error); // whoever has cancelled knows it

    static constexpr std::string_view RUNNING_PURCHASES_PREFS_KEY = "runningPurchases";

    static std::vector<CRunningPurchaseSerialized> GetRunningPurchases(); // the oldest first
    static bool HaveSomePurchasesToProcess() { return !GetRunningPurchases().empty(); }
    static bool AddRunningPurchase(const CRunningPurchaseSerialized& purchase); // once; false: it isn't on the disk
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
    std::optional<CRunningPurchase> runningPurchase; // the store is asking the player
};
