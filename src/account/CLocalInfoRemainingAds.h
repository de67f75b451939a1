#pragma once
#include "data/ids/EAdType.h"
#include "platform/core/OrderedMap.h"
#include <cstdint>
#include <vector>

struct CTransportRemainingAd;

// How many ads of each type the player can still watch.
class CLocalInfoRemainingAds {
public:
    struct SRemainingAd {
        EAdType Type = EAdType::None;
        int64_t NextUseTime = 0;
        int UsesRemaining = 0; // -1: unlimited
    };

    CLocalInfoRemainingAds();

    SRemainingAd operator[](EAdType type) const;
    void Replace(const std::vector<CTransportRemainingAd>& data); // types that aren't listed keep their values

    OrderedMap<EAdType, SRemainingAd> ads;
};
