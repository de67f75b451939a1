/*
 * Sells packs of gold for real money and lets one purchase run at a time. Init hands each button a
 * press handler that leads to BuyProduct; the store's answer comes back through sold or onFail,
 * and both clear purchaseInProgress. The bought gold goes to the owner through onPurchaseComplete.
 */
#include "menus/shop/CGoldOffers.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/shop/CFreeGoldCoinsBanner.h"
#include "menus/shop/CVandStoreButton.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "services/CShop.h"

DESCRIBE(CGoldOffers, CExtendedBehaviour)
    FIELDS(freeBanner, buttons)
    ATTRIBUTES(NEEDED(freeBanner))
END

void CGoldOffers::Init(OnPurchase newOnPurchaseComplete, std::function<bool()> newIsNotBlocked, bool isShop) {
    onPurchaseComplete = std::move(newOnPurchaseComplete);
    isNotBlocked = std::move(newIsNotBlocked);
    // The banner asks the opposite question: isShop true becomes isIngame false, which puts its
    // marker in use.
    freeBanner->Init(!isShop);
    for (const Ref<CVandStoreButton>& button : buttons)
        button->Init("Unexpected error occured",
                     [this, card = button.Get()] { BuyProduct(card->GetProductId(), card->GetTransform()); });
    Account().OnServerRefresh += Bind<&CGoldOffers::Refresh>(this);
    Refresh();
}

void CGoldOffers::Refresh() {
    for (const Ref<CVandStoreButton>& button : buttons)
        button->SetAppearance();
}

void CGoldOffers::OnParentMenuOpened(bool state) { freeBanner->OnParentMenuOpened(state); }

void CGoldOffers::BuyProduct(EProductId productId, Transform& spawnPoint) {
    // An empty isNotBlocked means that nothing blocks. The test of purchaseInProgress covers all
    // packs, not just this one.
    if (purchaseInProgress != EProductId::None || (isNotBlocked && !isNotBlocked()))
        return;
    purchaseInProgress = productId;
    // Read before the purchase: sold needs to know whether this one was doubled when it began.
    const bool isDoubled = Offers::IsDoubled(productId);
    auto sold = [this, productId, isDoubled,
                 from = Ref<Transform>(&spawnPoint)](const CValidatePurchaseResponse* response) {
        purchaseInProgress = EProductId::None;
        if (isDoubled)
            Account().BuyDoubleProduct(productId);
        if (response->rewards && from)
            onPurchaseComplete(*from, response->rewards->reward.hardCurrency);
        Refresh();
    };
    // applyReward is off because the owner credits the gold from onPurchaseComplete.
    CBaseGame::Instance()->Shop().BuyForRealMoney(
        productId, {.onServerValidation = Bind(this, std::move(sold)),
                    .onFail = Bind(this, [this] { purchaseInProgress = EProductId::None; }),
                    .source = ECurrencyModificationSource::ShopGoldOffer,
                    .applyReward = false,
                    .spendMoneySource = CMainMenu::IsNull() ? ESpendMoneySource::InGame : ESpendMoneySource::Shop});
}
