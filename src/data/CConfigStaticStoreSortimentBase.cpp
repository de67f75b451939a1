#include "data/CConfigStaticStoreSortimentBase.h"
#include "data/CDebug.h"

const CProductBase* CConfigStaticStoreSortimentBase::GetProduct(EProductId pProductId) const {
    return GetProductInternal(pProductId);
}

const CProductBase* CConfigStaticStoreSortimentBase::GetProductInternal(EProductId pProductId) const {
    if (auto* product = Products.Find(pProductId))
        return product->get();
    CDebug::LogError(EnumName(pProductId));
    return nullptr;
}

EProductId CConfigStaticStoreSortimentBase::GetProductIdByStoreId(std::string_view pKey) const {
    for (const auto& [id, product] : Products)
        if (auto* sold = dynamic_cast<const CProductStore*>(product.get()); sold && sold->productId == pKey)
            return id;
    return EProductId::None;
}

void CConfigStaticStoreSortimentBase::AddProduct(std::unique_ptr<CProductBase> pProduct) {
    EProductId id = pProduct->id;
    Products.Add(id, std::move(pProduct));
}

void CConfigStaticStoreSortimentBase::AddPremiumGun(std::unique_ptr<CProductSpecialOffer> offer) {
    PremiumGuns.push_back(offer->id);
    AddProduct(std::move(offer));
}

void CConfigStaticStoreSortimentBase::InitSpecialOffers() {
    SpecialOffers.clear();
    for (const auto& [id, product] : Products)
        if (auto* offer = dynamic_cast<const CProductSpecialOffer*>(product.get()))
            SpecialOffers.push_back(offer);
}
