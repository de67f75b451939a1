#pragma once
#include "data/ids/EAdType.h"
#include "platform/core/OrderedMap.h"
#include <cstdint>
#include <vector>

struct CTransportRemainingAd;

// How often the player may still watch an ad for something.
class CLocalInfoRemainingAds {
public:
    struct SRemainingAd {
        EAdType Type = EAdType::None;
        int64_t NextUseTime = 0;
        int UsesRemaining = 0; // -1: as often as he likes
    };

    CLocalInfoRemainingAds();

    SRemainingAd operator[](EAdType type) const;
    void Replace(const std::vector<CTransportRemainingAd>& data); // kinds that aren't listed stay

    OrderedMap<EAdType, SRemainingAd> ads;
};
