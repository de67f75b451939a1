/*
 * Keeps the remaining uses per ad type, with defaults for types that no record has named.
 */
#include "account/CLocalInfoRemainingAds.h"
#include "data/CAdsController.h"
#include "data/CConfigGameValues.h"
#include "net/records/CTransportRemainingAd.h"
#include "platform/scene/Time.h"

CLocalInfoRemainingAds::CLocalInfoRemainingAds() {
    const int64_t now = std::chrono::duration_cast<std::chrono::seconds>(Time::UtcNow().time_since_epoch()).count();
    // Until a record replaces them, these two types start with 10 uses, available from now on.
    for (EAdType type : {EAdType::FreeEnergy, EAdType::RewardedCrate})
        ads.Add(type, {type, now, 10});
}

CLocalInfoRemainingAds::SRemainingAd CLocalInfoRemainingAds::operator[](EAdType type) const {
    if (const SRemainingAd* ad = ads.Find(type))
        return *ad;
    // A type without an entry gets the configured daily count and no waiting time; without a
    // config it gets 0 uses.
    const CAdConfig* config = CConfigGameValues::ads()[type];
    return {type, 0, config ? config->maxDailyCount : 0};
}

void CLocalInfoRemainingAds::Replace(const std::vector<CTransportRemainingAd>& data) {
    for (const CTransportRemainingAd& ad : data)
        ads.Set(ad.adType, {ad.adType, ad.nextUseTime, ad.remainingUsesCount});
}
