#include "services/CPurchasing.h"
#include "data/CChampionData.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "engine/CPlayerPrefsX.h"
#include "platform/core/Log.h"
#include "platform/services/Store.h"
#include "platform/storage/Json.h"
#include "platform/storage/Preferences.h"
#include <algorithm>

DESCRIBE(CPurchasing::CRunningPurchaseSerialized)
    FIELDS(token, productId)
END

void CPurchasing::Init() {
    if (isInited)
        return;
    std::vector<std::string> ids;
    auto sell = [&ids](const std::string& id) {
        if (!id.empty() && std::ranges::count(ids, id) == 0)
            ids.push_back(id);
    };
    for (auto& [id, product] : CConfigGameValues::store().Products)
        if (const auto* sold = dynamic_cast<const CProductStore*>(product.get()))
            sell(sold->productId);
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        sell(champion->price.storeProductId);
    Service<Store>().Start(std::move(ids), *this);
}

void CPurchasing::OnStartFailed(StoreStartFault reason, std::string_view text) {
    Log::Error("OnInitializeFailed InitializationFailureReason:" + EnumName(reason) + " message:" + std::string(text));
    initializationFailed = true;
}

using Purchases = std::vector<CPurchasing::CRunningPurchaseSerialized>;

// One stands alone under its key, several as a list.
static bool Keep(const Purchases& purchases) {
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
    return Keep(purchases);
}

void CPurchasing::ClearRunningPurchase(std::string_view token) {
    Purchases purchases = GetRunningPurchases();
    if (std::erase_if(purchases, [&](const auto& one) { return one.token == token; }) > 0)
        Keep(purchases);
}
