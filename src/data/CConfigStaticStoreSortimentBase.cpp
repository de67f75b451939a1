/*
 * Stores the products by id and answers lookups by id or by store id. Adding a product transfers
 * its ownership to the map; the list of special offers is then derived from the map by a separate
 * call.
 */
#include "data/CConfigStaticStoreSortimentBase.h"
#include "data/CDebug.h"

const CProductBase* CConfigStaticStoreSortimentBase::GetProduct(EProductId productId) const {
    return GetProductInternal(productId);
}

// An unknown id is logged as an error and gives null, so callers must test the result.
const CProductBase* CConfigStaticStoreSortimentBase::GetProductInternal(EProductId productId) const {
    if (auto* product = Products.Find(productId))
        return product->get();
    CDebug::LogError(EnumName(productId));
    return nullptr;
}

// Searches linearly and returns the first match. Products that aren't a CProductStore are skipped.
EProductId CConfigStaticStoreSortimentBase::GetProductIdByStoreId(std::string_view key) const {
    for (const auto& [id, product] : Products)
        if (auto* sold = dynamic_cast<const CProductStore*>(product.get()); sold && sold->productId == key)
            return id;
    return EProductId::None;
}

void CConfigStaticStoreSortimentBase::AddProduct(std::unique_ptr<CProductBase> product) {
    // Copy the id before the move, which leaves the pointer null.
    EProductId id = product->id;
    Products.Add(id, std::move(product));
}

void CConfigStaticStoreSortimentBase::AddPremiumGun(std::unique_ptr<CProductSpecialOffer> offer) {
    PremiumGuns.push_back(offer->id);
    AddProduct(std::move(offer));
}

void CConfigStaticStoreSortimentBase::InitSpecialOffers() {
    // Starts afresh, so a repeated call creates no duplicates.
    SpecialOffers.clear();
    for (const auto& [id, product] : Products)
        if (auto* offer = dynamic_cast<const CProductSpecialOffer*>(product.get()))
            SpecialOffers.push_back(offer);
}
