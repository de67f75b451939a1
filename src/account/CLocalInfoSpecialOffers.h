#pragma once
#include "data/ids/EProductId.h"
#include "platform/core/OrderedMap.h"
#include <cstdint>
#include <span>
#include <vector>

struct CTransportSpecialOffer;

// The special offers that are available to the player.
class CLocalInfoSpecialOffers {
public:
    struct SLocalInfoSpecialOffer {
        bool ReadyToPopUp() const; // at least four hours after the last pop-up

        EProductId productId = EProductId::None;
        int64_t expirationTime = 0;
    };
    using Family = std::span<const EProductId>;

    void Replace(const std::vector<CTransportSpecialOffer>& data);
    bool HasOfferAvailable(EProductId product) const { return offers.Has(product); }

    static bool IsLocationsPack(EProductId product);
    static bool IsIngamePack(EProductId product);
    int LocationsPackAmount() const;
    int HasOneIngamePack() const; // the number of packs
    EProductId GetMinLocationsPack() const;
    EProductId GetMinIngamePack() const;
    EProductId GetNextLocationsPack(EProductId id, bool up) const; // wraps around
    EProductId GetNextIngamePack(EProductId id, bool up) const;

    OrderedMap<EProductId, SLocalInfoSpecialOffer> offers;

private:
    std::vector<EProductId> Offered(Family family) const; // ordered by id
};
