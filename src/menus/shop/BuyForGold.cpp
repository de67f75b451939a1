// Silver and crates. The price is paid immediately; silver arrives immediately, a crate with the server's response.
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/CVandStoreButton.h"
#include "services/CAnalytics.h"
#include "services/CShop.h"

using enum ECurrencyModificationSource;

// Sorts a press by kind of product. One from the internal store costs gold and is confirmed first;
// anything else goes to the real-money purchase without a question here.
void CShopMenu::button_BuyProduct(const CVandStoreButton& card, ECurrencyModificationSource source) {
    if (IsBusy())
        return;
    Transform* from = &card.GetTransform();
    const EProductId id = card.GetProductId();
    const auto* product = dynamic_cast<const CProductInternalStore*>(CConfigGameValues::store().GetProduct(id));
    if (!product) {
        // Opened before the call and closed by either callback, so the shop stays busy exactly
        // while the purchase runs.
        Begin(id);
        return CBaseGame::Instance()->Shop().BuyForRealMoney(
            id, {.onServerValidation = Bind(this, [this](const CValidatePurchaseResponse*) { End(); }),
                 .onFail = Bind(this, [this] { End(); }),
                 .source = source,
                 .cratePlacement = "Shop",
                 .starts = CRewardClaims::From(from)});
    }
    // Only Crate (1) and Coins (2) are passed below, as plain numbers. A crate is shown with the
    // count 1, a silver pack with its number of coins.
    enum EBackground { Plain, Crate, Coins };
    const Offers::SContent content = Offers::ContentOf(*product);
    const bool isCrate = content.crate != ERewardId::None;
    // The answer may come after the card is gone, hence the Ref for its transform.
    CPurchaseConfirmMenu::Current().SetShopItem(
        product->hardCurrency, 0,
        Bind(this, [this, product, source,
                    from = Ref<Transform>(from)] { BuyInternalProduct(*product, source, from.Get()); }),
        isCrate ? 1 : content.Coins(), isCrate ? Crate : Coins, card.Icon());
}

// Crates and silver part ways here. A crate sets applyReward and is shown from the server's
// response; silver leaves it false and flies at the end of this method. Doing both for one product
// would show its reward twice.
void CShopMenu::BuyInternalProduct(const CProductInternalStore& product, ECurrencyModificationSource source,
                                   Transform* from) {
    // The doubling and the content are read before the purchase, because the success callback
    // calls BuyDoubleProduct and asking again after that could give another answer.
    const bool isCrate = CShop::ContainsCrate(product.id), isDoubled = Offers::IsDoubled(product.id);
    const Offers::SContent content = Offers::ContentOf(product);
    Begin(product.id);
    CBaseGame::Instance()->Shop().BuyProductInternal(
        product.id, {.onServerValidation = Bind(this,
                                                [this, id = product.id, isDoubled](const CValidatePurchaseResponse*) {
                                                    // Recorded only once the server has validated the
                                                    // purchase, so a failed attempt doesn't use up the
                                                    // doubling.
                                                    if (isDoubled)
                                                        Account().BuyDoubleProduct(id);
                                                    End();
                                                }),
                     .onFail = Bind(this, [this] { End(); }),
                     .source = source,
                     .applyReward = isCrate,
                     .cratePlacement = "Shop",
                     .starts = CRewardClaims::From(from)});
    // Gold is taken at once for both kinds; the last argument merely records which of them it paid
    // for.
    CMainMenu::Instance()->StatusBar()->SpendGold(product.hardCurrency,
                                                  CAnalytics::ShopProductToSpendSource(product.id),
                                                  isCrate ? ShopBuyInternalCrate : ShopBuyInternalCoins);
    // The crate isn't known until the response, so there is nothing to fly yet.
    if (isCrate)
        return;
    CTransportReward coins;
    // Uses the content read at the top, so the coins that fly are those that applied when the
    // purchase began.
    coins.reward = content.gains;
    CMainMenu::Instance()->ShowGains(coins, ShopInternalCoinsReward, CRewardClaims::From(from));
}
