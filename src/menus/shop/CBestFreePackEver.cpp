/*
 * Offers a pack that costs nothing and can be claimed once, to players whom the churn prediction
 * has picked. Refresh decides from the account flag and the prediction whether the card, its
 * marker and its tween are on, and fills in the contents. Claim sets the flag and runs the pack
 * through the shop's internal purchase; End or the failure handler then clears inProgress and
 * refreshes. While inProgress is set, Refresh does nothing, so the card stays as it was.
 */
#include "menus/shop/CBestFreePackEver.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "services/CChurnPrediction.h"
#include "services/CShop.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CBestFreePackEver, CExtendedBehaviour)
    FIELDS(btn, crateIcon, goldReward, silverReward, fakePrice, freeNowTweener, marker)
    ATTRIBUTES(NEEDED(btn, crateIcon, goldReward, silverReward, fakePrice, freeNowTweener, marker))
END

void CBestFreePackEver::Init() {
    CButtonDebugger::OnClickAddListener(btn.Get(), Bind<&CBestFreePackEver::Claim>(this));
    marker->Init(EMarkerStaticId::ShopMainButton);
}

void CBestFreePackEver::Refresh() {
    // Claim sets the account flag at once, so without this return a refresh during the purchase
    // would hide the card, and with it the texts that the rewards start from.
    if (inProgress)
        return;
    const bool isOffered = !Account().customFlags[ECustomPlayerData::BestFreePackEverClaimed] &&
                           CBaseGame::Instance()->ChurnPrediction().IsChurnGame();
    marker->SetValue(isOffered ? 1 : 0);
    GetObject().SetActive(isOffered);
    freeNowTweener->SetTweening(isOffered);
    if (isOffered)
        SetAppearance();
}

void CBestFreePackEver::SetAppearance() {
    // The contents are drawn again only when the highest reached chapter has changed.
    if (!shown.Changes(Account().MaxReachedChapter()))
        return;
    const Offers::SContent content = Offers::ContentOf(*CConfigGameValues::store().GetProduct(productId));
    crateIcon->SetSprite(RewardLook::CrateIcon(RewardLook::VisualOf(content.crate)));
    goldReward->SetText(GroupDigits(content.gains.hardCurrency));
    silverReward->SetText(GroupDigits(content.gains.softCurrency));
    Offers::ShowStorePrice(*fakePrice, "vandrel.chapter_pack_2"); // price of a similar pack
}

static void SetClaimed(bool state) {
    Account().customFlags.Replace({ECustomPlayerData::BestFreePackEverClaimed, state});
}

void CBestFreePackEver::Claim() {
    if (inProgress || CRewardClaims::IsCrateComing())
        return;
    inProgress = true;
    SRewardStarts starts;
    starts.currencies[ECurrencyType::Gold] = &goldReward->GetTransform();
    starts.currencies[ECurrencyType::Silver] = &silverReward->GetTransform();
    SetClaimed(true);
    CBaseGame::Instance()->Shop().BuyProductInternal(
        productId, {.onServerValidation = Bind(this, [this](const CValidatePurchaseResponse*) { StartRoutine(End()); }),
                    .onFail = Bind(this,
                                   [this] {
                                       // Cleared before Refresh, which would otherwise return at
                                       // its first test and leave the card as it was.
                                       inProgress = false;
                                       SetClaimed(false); // still available
                                       Refresh();
                                   }),
                    .source = ECurrencyModificationSource::BestFreePackEver,
                    .cratePlacement = "BestFreePackEver",
                    .starts = starts});
}

Routine CBestFreePackEver::End() {
    // The card stays up for two seconds after validation. Then Refresh finds the claimed flag and
    // hides it.
    co_await Seconds(2);
    inProgress = false;
    Refresh();
}
