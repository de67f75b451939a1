#include "services/CPurchasing.h"
#include "engine/CPlayerPrefsX.h"
#include "platform/core/Log.h"
#include "platform/storage/Json.h"
#include "platform/storage/Preferences.h"
#include <algorithm>

DESCRIBE(CPurchasing::CRunningPurchaseSerialized)
    FIELDS(token, productId)
END

using Purchases = std::vector<CPurchasing::CRunningPurchaseSerialized>;

// One stands alone under its key, several as a list.
static bool Store(const Purchases& purchases) {
    constexpr std::string_view key = CPurchasing::RUNNING_PURCHASES_PREFS_KEY;
    if (purchases.empty())
        CPlayerPrefsX::DeleteKey(key);
    else if (!CPlayerPrefsX::SetString(key,
                                       purchases.size() == 1 ? Json::Write(purchases.front()) : Json::Write(purchases)))
        return false;
    return Preferences::Flush(); // it is about money
}

Purchases CPurchasing::GetRunningPurchases() {
    const std::string text = CPlayerPrefsX::GetString(RUNNING_PURCHASES_PREFS_KEY);
    if (text.empty())
        return {};
    if (auto one = Json::IsObject(text) ? Json::Read<CRunningPurchaseSerialized>(text) : std::nullopt)
        return {std::move(*one)};
    if (auto several = Json::Read<Purchases>(text))
        return std::move(*several);
    Log::Error("The note of a charged purchase is damaged");
    return {};
}

bool CPurchasing::AddRunningPurchase(const CRunningPurchaseSerialized& purchase) {
    Purchases purchases = GetRunningPurchases();
    if (std::ranges::count(purchases, purchase.token, &CRunningPurchaseSerialized::token) > 0)
        return true;
    purchases.push_back(purchase);
    return Store(purchases);
}

void CPurchasing::ClearRunningPurchase(std::string_view token) {
    Purchases purchases = GetRunningPurchases();
    if (std::erase_if(purchases, [&](const auto& one) { return one.token == token; }) > 0)
        Store(purchases);
}
