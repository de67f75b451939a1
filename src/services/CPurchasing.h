#pragma once
#include "platform/core/Describe.h"
#include "platform/services/StoreListener.h"
#include <string>
#include <string_view>
#include <vector>

// What the phone's store sells for real money. A purchase is noted here from the moment in which the store has charged
// it until the game server has answered its receipt.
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
    static constexpr std::string_view RUNNING_PURCHASES_PREFS_KEY = "runningPurchases";

    static std::vector<CRunningPurchaseSerialized> GetRunningPurchases(); // the oldest first
    static bool HaveSomePurchasesToProcess() { return !GetRunningPurchases().empty(); }
    static bool AddRunningPurchase(const CRunningPurchaseSerialized& purchase); // once; false: it isn't on the disk
    static void ClearRunningPurchase(std::string_view token);

private:
    void OnReady() override { isInited = true; }
    void OnStartFailed(StoreStartFault reason, std::string_view text) override;
    StoreAnswer OnBought(const StoreProduct&) override { return StoreAnswer::Pending; }
    void OnFailed(const StoreProduct&, StoreFault) override {}

    bool isInited = false;
    bool initializationFailed = false;
};
