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

    const CProductBase* GetProduct(EProductId productId) const;
    const CProductBase* GetProductInternal(EProductId productId) const;
    EProductId GetProductIdByStoreId(std::string_view key) const; // None when nothing has this name
    std::vector<EProductId> GetPremiumGuns() const { return PremiumGuns; }

    // The first purchase of these grants double.
    static constexpr std::array offersWithDoubleRewardOnFirstPurchase{
        EProductId::MicroGoldPack,  EProductId::TinyGoldPack, EProductId::SmallGoldPack,
        EProductId::NormalGoldPack, EProductId::BigGoldPack,  EProductId::MonsterGoldPack};

    OrderedMap<EProductId, std::unique_ptr<CProductBase>> Products;
    std::vector<const CProductSpecialOffer*> SpecialOffers; // those that stood on the shelf at InitSpecialOffers
    std::vector<EProductId> PremiumGuns;

protected:
    void AddProduct(std::unique_ptr<CProductBase> product);
    void AddPremiumGun(std::unique_ptr<CProductSpecialOffer> offer);
    void InitSpecialOffers();
};
