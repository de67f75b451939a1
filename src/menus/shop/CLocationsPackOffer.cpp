/*
 * Sells the packs that IsLocationsPack accepts, on an offer card. Find collects them, Draw shows
 * the contents of one, and OnShown starts or stops an idle shake, which runs only while both the
 * card and its menu are shown. BuyPack passes the plates as starting points for the currencies and
 * hands the purchase to the base class; after validation ShowNext waits, ends the purchase and
 * refreshes the whole shop.
 */
#include "menus/shop/CLocationsPackOffer.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/main/CMainMenu.h"
#include "menus/rewards/RewardLook.h"
#include "menus/shop/CShopMenu.h"
#include "platform/animation/Tweens.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CLocationsPackOffer, COfferCardBase)
    FIELDS(buyButton, titleText, priceText, crateText, crateImage, crateInfoButton, goldText, silverText, holyWaterText,
           wheelSpinsText, goldStartingPoint, silverStartingPoint, holyWaterStartingPoint, wheelSpinsStartingPoint)
    ATTRIBUTES(NEEDED(buyButton, titleText, priceText, crateText, crateImage, goldText, silverText, holyWaterText,
                      wheelSpinsText, goldStartingPoint, silverStartingPoint, holyWaterStartingPoint,
                      wheelSpinsStartingPoint))
END

void CLocationsPackOffer::Init() {
    COfferCardBase::Init();
    CButtonDebugger::OnClickAddListener(buyButton.Get(), Bind<&CLocationsPackOffer::BuyPack>(this));
}

void CLocationsPackOffer::OnParentMenuOpen(bool state) {
    // Stored first, so that an OnShown call made during Refresh tests the new state.
    parentMenuOpen = state;
    Refresh();
}

void CLocationsPackOffer::Find(std::vector<int>& offers) const {
    Offers::FindPacks(CLocalInfoSpecialOffers::IsLocationsPack, offers);
}

void CLocationsPackOffer::Draw(int offer) {
    // The chapter is part of the key, so reaching a new one draws the same pack again with its
    // contents worked out anew.
    if (!shown.Changes({offer, Account().MaxReachedChapter()}))
        return;
    const CProductStore& pack = Offers::PackOf(static_cast<EProductId>(offer));
    const Offers::SContent content = Offers::ContentOf(pack);
    titleText->SetText(Offers::TitleOf(pack.id));
    Offers::ShowStorePrice(*priceText, pack.productId);
    crateImage->SetSprite(RewardLook::CrateIcon(RewardLook::VisualOf(content.crate)));
    crateText->SetText(VisualToTitle(RewardLook::VisualOf(content.crate)));
    RewardLook::SetInfo(crateInfoButton.Get(), content.crate);
    // Currencies that the pack doesn't contain leave no gap.
    auto show = [](Text& text, Transform& plate, int amount, const char* times) {
        plate.GetObject().SetActive(amount > 0);
        text.SetText(GroupDigits(amount) + times);
    };
    show(*goldText, *goldStartingPoint, content.gains.hardCurrency, "");
    show(*silverText, *silverStartingPoint, content.gains.softCurrency, "");
    // The mark follows the number, as in 5x for 5 units of holy water.
    show(*holyWaterText, *holyWaterStartingPoint, content.gains.holyWater, "x");
    show(*wheelSpinsText, *wheelSpinsStartingPoint, content.gains.luckyWheelSpins, "x");
}

void CLocationsPackOffer::OnShown(bool isShown) {
    // The routine must be stopped from here, since Shake has no end, and the test of IsRunning
    // keeps a repeated call from starting a second one beside it.
    if (!isShown || !parentMenuOpen)
        StopRoutine(idle);
    else if (!idle.IsRunning())
        idle = StartRoutine(Shake());
}

Routine CLocationsPackOffer::Shake() {
    for (;;) {
        co_await Seconds(5);
        // The two plates swing in opposite directions, 10 and -10 about z.
        Tweens::PunchRotate(goldStartingPoint.Get(), {0, 0, 10}, 0.6f, 5, 1);
        Tweens::PunchRotate(silverStartingPoint.Get(), {0, 0, -10}, 0.6f, 5, 1);
    }
}

void CLocationsPackOffer::BuyPack() {
    SRewardStarts starts;
    // All four are set whatever the pack holds; Draw may have hidden some of these plates.
    starts.currencies[ECurrencyType::Gold] = goldStartingPoint;
    starts.currencies[ECurrencyType::Silver] = silverStartingPoint;
    starts.currencies[ECurrencyType::HolyWater] = holyWaterStartingPoint;
    starts.currencies[ECurrencyType::WheelSpins] = wheelSpinsStartingPoint;
    Buy({.source = ECurrencyModificationSource::LocationsPack, .cratePlacement = "Shop", .starts = starts},
        [this](const CValidatePurchaseResponse*) { StartRoutine(ShowNext()); });
}

Routine CLocationsPackOffer::ShowNext() {
    co_await Seconds(2);
    // Ends the purchase before the shop refreshes, so that the refresh no longer meets it as
    // running.
    EndPurchase();
    if (auto* shop = CMainMenu::Instance()->GetMenu<CShopMenu>())
        shop->Refresh();
}
