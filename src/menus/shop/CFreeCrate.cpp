/*
 * Claims the free crate that comes back on a timer. The base class shows the wait and calls Take
 * on a press; the server's answer brings the reward and the next time.
 */
#include "menus/shop/CFreeCrate.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/hits/CClaimFreeChestRequest.h"

DESCRIBE(CFreeCrate, CFreeCrateBase)
END

int64_t CFreeCrate::NextTime() const { return Account().NextFreeChestTime(); }

void CFreeCrate::Take() {
    CRewardClaims* claims = CRewardClaims::Current();
    if (!claims)
        return;
    // A press during the countdown gets an explanation and sends nothing.
    if (!IsTimeOver())
        return Explain("Menu.Crate.NotAvailable");
    claims->Claim<CClaimFreeChestResponse>(
        {.name = {CRewardClaims::EKind::FreeCrate},
         .bringsCrate = true,
         .cratePlacement = "FreeCrate",
         .crateSource = ECurrencyModificationSource::FreeCrate},
        [](auto answered, auto failed, bool) { Hits().ClaimFreeChest(std::move(answered), std::move(failed)); },
        [](const CClaimFreeChestResponse& response) {
            // NextTime reads this value; storing it is what starts the next wait.
            Account().SetNextFreeChestTime(response.nextFreeChestTime);
            return &response.reward;
        });
}
