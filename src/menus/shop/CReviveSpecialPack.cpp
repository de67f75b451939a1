/*
 * Sells packs on a card during a run. Init connects the button and does the first refresh, Find
 * limits the list of the base class to ingame packs, and Draw fills in the price and the contents.
 * BuyPack goes through the base's Buy; after validation it updates the account's offers, hands the
 * reward to the callback from Init, and releases the card.
 */
#include "menus/shop/CReviveSpecialPack.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"

DESCRIBE(CReviveSpecialPack, COfferCardBase)
    FIELDS(buyButton, priceText, goldText, silverCG, singleRewardCG, doubleRewardCG, silverText, singleRewardAmountText,
           doubleRewardWheelsText, doubleRewardWaterText, singleRewardIcon)
    ATTRIBUTES(NEEDED(buyButton, priceText, goldText, silverCG, singleRewardCG, doubleRewardCG, silverText,
                      singleRewardAmountText, doubleRewardWheelsText, doubleRewardWaterText, singleRewardIcon))
END

void CReviveSpecialPack::Init(OnPurchase newOnPurchaseComplete) {
    // Called without a check after a purchase, so it must not be empty.
    onPurchaseComplete = std::move(newOnPurchaseComplete);
    COfferCardBase::Init();
    CButtonDebugger::OnClickAddListener(buyButton.Get(), Bind<&CReviveSpecialPack::BuyPack>(this));
    // Comes last, as it may already show and draw a pack.
    Refresh();
}

void CReviveSpecialPack::Find(std::vector<int>& offers) const {
    Offers::FindPacks(CLocalInfoSpecialOffers::IsIngamePack, offers);
}

void CReviveSpecialPack::Draw(int offer) {
    // The chapter is part of the key, so reaching a new one redraws the same pack.
    if (!shown.Changes({offer, Account().MaxReachedChapter()}))
        return;
    const CProductStore& pack = Offers::PackOf(static_cast<EProductId>(offer));
    const Offers::SContent content = Offers::ContentOf(pack);
    Offers::ShowStorePrice(*priceText, pack.productId);
    auto times = [](int amount) { return GroupDigits(amount) + "x"; };
    goldText->SetText(times(content.gains.hardCurrency));
    silverText->SetText(times(content.gains.softCurrency));
    const bool hasWater = content.gains.holyWater > 0, hasSpins = content.gains.luckyWheelSpins > 0,
               hasSilver = content.gains.softCurrency > 0;
    // True for exactly one of the two extras. Silver takes precedence: a pack with silver shows
    // that group alone, even if it also holds water or spins.
    const bool hasOne = !hasSilver && hasWater != hasSpins;
    CExtension::SetEnableCanvas(*silverCG, hasSilver);
    CExtension::SetEnableCanvas(*singleRewardCG, hasOne);
    // With 3 holy water and 2 spins, hasOne is false and this group shows both; with 3 and 0, the
    // single group shows "3x".
    CExtension::SetEnableCanvas(*doubleRewardCG, !hasSilver && !hasOne);
    // The order must match the images of singleRewardIcon.
    enum ESingleReward { HolyWater, WheelSpins };
    singleRewardIcon->SetImage(hasWater ? HolyWater : WheelSpins);
    // The texts of hidden groups are filled too, which has no visible effect.
    singleRewardAmountText->SetText(times(hasWater ? content.gains.holyWater : content.gains.luckyWheelSpins));
    doubleRewardWheelsText->SetText(times(content.gains.luckyWheelSpins));
    doubleRewardWaterText->SetText(times(content.gains.holyWater));
}

void CReviveSpecialPack::BuyPack() {
    Buy({.source = ECurrencyModificationSource::RevivePack,
         .applyReward = false,
         .spendMoneySource = ESpendMoneySource::InGame},
        [this](const CValidatePurchaseResponse* response) {
            // A response may come without rewards; then the callback isn't called and the purchase
            // just ends.
            if (response->rewards) {
                // Must precede EndPurchase, whose Refresh looks for the packs again.
                Account().specialOffers.Replace(response->rewards->reward.avalibleSpecialOffers);
                onPurchaseComplete(response->rewards->reward);
            }
            // Needed in both cases, because the card ignores clicks and refreshes until then.
            EndPurchase();
        });
}
