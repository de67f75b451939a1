/*
 * Keeps the shop's products in one owning map, with two lists that refer to them. A derived class
 * fills all three through the protected methods, in its constructor for instance. The special
 * offers are a snapshot: products added after InitSpecialOffers are missing there until it runs
 * again.
 */
#pragma once
#include "data/CProductBase.h"
#include "platform/core/OrderedMap.h"
#include <array>
#include <memory>
#include <string_view>

// The products of the shop.
class CConfigStaticStoreSortimentBase {
public:
    using ESpecialOfferType = ::ESpecialOfferType;

    const CProductBase* GetProduct(EProductId productId) const;
    const CProductBase* GetProductInternal(EProductId productId) const;
    EProductId GetProductIdByStoreId(std::string_view key) const; // None if it is unknown
    // Returns a copy, so changing the result doesn't affect the shop.
    std::vector<EProductId> GetPremiumGuns() const { return PremiumGuns; }

    // The first purchase of these is doubled.
    static constexpr std::array offersWithDoubleRewardOnFirstPurchase{
        EProductId::MicroGoldPack,  EProductId::TinyGoldPack, EProductId::SmallGoldPack,
        EProductId::NormalGoldPack, EProductId::BigGoldPack,  EProductId::MonsterGoldPack};

    OrderedMap<EProductId, std::unique_ptr<CProductBase>> Products;
    // Borrowed pointers into Products: they dangle once their product is removed there.
    std::vector<const CProductSpecialOffer*> SpecialOffers; // those added before InitSpecialOffers
    std::vector<EProductId> PremiumGuns;

protected:
    void AddProduct(std::unique_ptr<CProductBase> product);
    // Also adds the offer to Products, so don't call AddProduct for it too.
    void AddPremiumGun(std::unique_ptr<CProductSpecialOffer> offer);
    void InitSpecialOffers();
};
