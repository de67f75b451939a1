#pragma once
#include "platform/core/Describe.h"
#include <string>
#include <string_view>
#include <vector>

// What the phone's store sells for real money. A purchase is noted here from the moment in which the store has charged
// it until the game server has answered its receipt.
class CPurchasing {
public:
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
};
