#pragma once
#include "data/CProductBase.h"
#include "platform/core/OrderedMap.h"
#include <array>
#include <memory>
#include <string_view>

// The shop's shelves.
class CConfigStaticStoreSortimentBase {
public:
    using ESpecialOfferType = ::ESpecialOfferType;

    const CProductBase* GetProduct(EProductId pProductId) const;
    const CProductBase* GetProductInternal(EProductId pProductId) const;
    EProductId GetProductIdByStoreId(std::string_view pKey) const; // None when nothing has this name
    std::vector<EProductId> GetPremiumGuns() const { return PremiumGuns; }

    // The first purchase of these grants double.
    static constexpr std::array offersWithDoubleRewardOnFirstPurchase{
        EProductId::MicroGoldPack,  EProductId::TinyGoldPack, EProductId::SmallGoldPack,
        EProductId::NormalGoldPack, EProductId::BigGoldPack,  EProductId::MonsterGoldPack};

    OrderedMap<EProductId, std::unique_ptr<CProductBase>> Products;
    std::vector<const CProductSpecialOffer*> SpecialOffers; // those that stood on the shelf at InitSpecialOffers
    std::vector<EProductId> PremiumGuns;

protected:
    void AddProduct(std::unique_ptr<CProductBase> pProduct);
    void AddPremiumGun(std::unique_ptr<CProductSpecialOffer> offer);
    void InitSpecialOffers();
};
