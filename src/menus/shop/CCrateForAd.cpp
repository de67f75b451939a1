/*
 * Gives a crate for watching an ad. The base class shows the countdown from NextTime and calls
 * Take on a press; Take explains why there is no crate or sends the claim.
 */
#include "menus/shop/CCrateForAd.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/hits/CClaimAdRewardChestRequest.h"

DESCRIBE(CCrateForAd, CFreeCrateBase)
END

int64_t CCrateForAd::NextTime() const { return Account().remainingAds[EAdType::RewardedCrate].NextUseTime; }

bool CCrateForAd::IsAvailable() const {
    return IsTimeOver() && Account().remainingAds[EAdType::RewardedCrate].UsesRemaining != 0;
}

void CCrateForAd::Take() {
    CRewardClaims* claims = CRewardClaims::Current();
    if (!claims)
        return;
    // Once the time is over, only a lack of uses can make IsAvailable false, so the time alone
    // picks the message.
    if (!IsAvailable())
        return Explain(IsTimeOver() ? "Menu.Shop.Tooltip.NoAdsLeft" : "Menu.Crate.NotAvailable");
    claims->Claim<CClaimAdRewardChestResponse>(
        {.name = {CRewardClaims::EKind::CrateForAd},
         .bringsCrate = true,
         .cratePlacement = "CrateForAd",
         .crateSource = ECurrencyModificationSource::CrateForAd,
         .ad = EAdSources::ShopRewardedCrate},
        [](auto answered, auto failed, bool) { Hits().ClaimCrateForAd(std::move(answered), std::move(failed)); },
        [](const CClaimAdRewardChestResponse& response) {
            // NextTime and IsAvailable read this record, so it must be replaced for the wait to
            // start again.
            Account().remainingAds.Replace(response.remainingAds);
            Account().quests.Update(response.quests);
            return &response.reward;
        });
}
