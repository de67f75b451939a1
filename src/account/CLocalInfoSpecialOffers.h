#pragma once
#include "data/ids/EProductId.h"
#include "platform/core/OrderedMap.h"
#include <cstdint>
#include <span>
#include <vector>

struct CTransportSpecialOffer;

// The offers that are open to the player now.
class CLocalInfoSpecialOffers {
public:
    struct SLocalInfoSpecialOffer {
        bool ReadyToPopUp() const; // four hours after the last time

        EProductId productId = EProductId::None;
        int64_t expirationTime = 0;
    };
    using Family = std::span<const EProductId>;

    void Replace(const std::vector<CTransportSpecialOffer>& data);
    bool HasOfferAvailable(EProductId product) const { return offers.Has(product); }

    static bool IsLocationsPack(EProductId product);
    static bool IsIngamePack(EProductId product);
    int LocationsPackAmount() const;
    int HasOneIngamePack() const; // how many
    EProductId GetMinLocationsPack() const;
    EProductId GetMinIngamePack() const;
    EProductId GetNextLocationsPack(EProductId id, bool up) const; // round and round
    EProductId GetNextIngamePack(EProductId id, bool up) const;

    OrderedMap<EProductId, SLocalInfoSpecialOffer> offers;

private:
    std::vector<EProductId> Offered(Family family) const; // in the order of their ids
};
