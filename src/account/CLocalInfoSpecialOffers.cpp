/*
 * Stores the current offers by product and answers which packs of two fixed families are among
 * them. Replace swaps the whole set. The family queries filter their constant list through
 * HasOfferAvailable into a temporary vector, from which the amount, the first pack or a neighbour
 * is taken. Expiration times are only stored here: an expired offer still counts until the next
 * Replace.
 */
#include "account/CLocalInfoSpecialOffers.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "engine/CPlayerPrefsX.h"
#include "net/records/CTransportSpecialOffer.h"
#include <algorithm>

// Keep both lists in ascending id order. First takes the front as the minimum, and Next does a
// binary search, which needs sorted input.
static constexpr EProductId locationPacks[] = {
    EProductId::LocationPack2, EProductId::LocationPack3, EProductId::LocationPack4,
    EProductId::LocationPack5, EProductId::LocationPack6, EProductId::LocationPack7,
    EProductId::LocationPack8, EProductId::LocationPack9, EProductId::LocationPack10};
static constexpr EProductId ingamePacks[] = {EProductId::IngameGoldPack1, EProductId::IngameGoldPack2,
                                             EProductId::IngameGoldPack3};

bool CLocalInfoSpecialOffers::SLocalInfoSpecialOffer::ReadyToPopUp() const {
    constexpr int64_t rest = 4 * 3600;
    // The time is stored under a key for each product, so one offer's pop-up doesn't delay
    // another's.
    return IsPauseOver(CPlayerPrefsX::GetLong("LastPopUpTime" + EnumName(productId)), rest, ServerNow());
}

void CLocalInfoSpecialOffers::Replace(const std::vector<CTransportSpecialOffer>& data) {
    offers.Clear();
    for (const CTransportSpecialOffer& offer : data)
        offers.Set(offer.productId, {offer.productId, offer.expirationTime});
}

bool CLocalInfoSpecialOffers::IsLocationsPack(EProductId product) { return Contains(locationPacks, product); }
bool CLocalInfoSpecialOffers::IsIngamePack(EProductId product) { return Contains(ingamePacks, product); }

std::vector<EProductId> CLocalInfoSpecialOffers::Offered(Family family) const {
    std::vector<EProductId> offered;
    std::ranges::copy_if(family, std::back_inserter(offered), [&](EProductId id) { return HasOfferAvailable(id); });
    return offered;
}

int CLocalInfoSpecialOffers::LocationsPackAmount() const { return static_cast<int>(Offered(locationPacks).size()); }
int CLocalInfoSpecialOffers::HasOneIngamePack() const { return static_cast<int>(Offered(ingamePacks).size()); }

static EProductId First(const std::vector<EProductId>& offered) {
    return offered.empty() ? EProductId::None : offered.front();
}

// The next or previous offer; wraps around.
static EProductId Next(const std::vector<EProductId>& offered, EProductId from, bool up) {
    if (offered.empty())
        return EProductId::None;
    if (up) {
        // `from` needn't be on offer itself. With packs 2, 5 and 9 offered, going up from 5 or 6
        // gives 9, and from 9 it wraps around to 2.
        auto next = std::ranges::upper_bound(offered, from);
        return next == offered.end() ? offered.front() : *next;
    }
    auto at = std::ranges::lower_bound(offered, from);
    // Going down from 5 gives 2. From 2 there is nothing smaller, so it wraps around to 9. With a
    // single offer, both directions return that offer.
    return at == offered.begin() ? offered.back() : *std::prev(at);
}

EProductId CLocalInfoSpecialOffers::GetMinLocationsPack() const { return First(Offered(locationPacks)); }
EProductId CLocalInfoSpecialOffers::GetMinIngamePack() const { return First(Offered(ingamePacks)); }
EProductId CLocalInfoSpecialOffers::GetNextLocationsPack(EProductId id, bool up) const {
    return Next(Offered(locationPacks), id, up);
}
EProductId CLocalInfoSpecialOffers::GetNextIngamePack(EProductId id, bool up) const {
    return Next(Offered(ingamePacks), id, up);
}
