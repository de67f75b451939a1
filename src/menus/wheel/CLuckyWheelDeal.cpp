/*
 * Shows one offer of wheel spins and sells it for real money, gold, energy or a watched ad. The
 * type of the configured product and IsForAd decide which price group is visible and which way Buy
 * takes. All ways end in Order, which locks the page's input, hands the purchase to the shop and
 * unlocks again on success or failure. After a success the menu requests its data, so the new
 * spins are counted up. Init must come first, because buying uses the parent menu.
 */
#include "menus/wheel/CLuckyWheelDeal.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/Offers.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "services/CShop.h"
#include "services/EAdSources.h"
#include "services/ESpendGoldCoinsSource.h"

DESCRIBE(CLuckyWheelDeal, CExtendedBehaviour)
    FIELDS(productId, currencyIcon, coinsPriceText, RealMoneyPriceText, adsLeftText, numberOfSpins, AdCG, CoinsCg,
           RealMoneyCG, unavailableColor)
    ATTRIBUTES(NEEDED(currencyIcon, coinsPriceText, RealMoneyPriceText, adsLeftText, AdCG, CoinsCg, RealMoneyCG))
    HANDLERS(Buy)
END

namespace {
constexpr auto source = ECurrencyModificationSource::LuckyWheelDeal;

// An unknown id is an error in the configuration and stops here, so callers can use the reference
// without a check.
const CProductBase& ProductOf(EProductId id) {
    const CProductBase* product = CConfigGameValues::store().GetProduct(id);
    Require(product, "Unknown product");
    return *product;
}
int AdsLeft() { return Account().remainingAds[EAdType::LuckyWheel].UsesRemaining; }

// Returns false so that CanBuy can explain and refuse in one statement.
bool Refuse(std::string_view why) {
    Explain(why);
    return false;
}
} // namespace

void CLuckyWheelDeal::Init(CLuckyWheelMenu& newParentMenu) {
    parentMenu = &newParentMenu;
    SetAppearance();
}

int CLuckyWheelDeal::Spins() const { return Offers::ContentOf(ProductOf(productId)).gains.luckyWheelSpins; }

// --- Price -----------------------------------------------------------------------------------------------------------

void CLuckyWheelDeal::SetAppearance() {
    const CProductBase& product = ProductOf(productId);
    // Null for a product that isn't sold for real money; it is then paid with gold, energy or an
    // ad.
    const auto* sold = dynamic_cast<const CProductStore*>(&product);
    CExtension::SetEnableCanvas(*RealMoneyCG, sold);
    CExtension::SetEnableCanvas(*AdCG, IsForAd());
    CExtension::SetEnableCanvas(*CoinsCg, !sold && !IsForAd());
    if (sold)
        ShowPrice(*sold);
    else
        ShowPrice(dynamic_cast<const CProductInternalStore&>(product));
    // The label is optional, but the price above has to be shown in any case.
    if (!numberOfSpins)
        return;
    // The expensive offers show how many of their spins are a bonus.
    const int bonus = productId == EProductId::LuckyWhhelForRealMoney1   ? 25
                      : productId == EProductId::LuckyWhhelForRealMoney2 ? 100
                                                                         : 0;
    // The bonus is already part of Spins, so it is subtracted for the text: a pack of 125 spins
    // with a bonus of 25 reads as 100 and 25.
    numberOfSpins->SetText(
        bonus > 0 ? CTranslation::Instance()->GetText("Menu.LuckyWheel.Deal.Epic.Amount", Spins() - bonus, bonus)
                  : Format("+{0}", Spins()));
}

void CLuckyWheelDeal::ShowPrice(const CProductStore& product) {
    // Without metadata from the store, the label keeps its previous text.
    if (const StoreProduct* offer = CBaseGame::Instance()->Purchasing().GetProductMetadata(product.productId))
        RealMoneyPriceText->SetText(Format("{0}  {1}", static_cast<float>(offer->price), offer->currency));
}

void CLuckyWheelDeal::ShowPrice(const CProductInternalStore& product) {
    if (IsForAd())
        return adsLeftText->SetText(Format("{0}/3", AdsLeft()));
    enum ECoin { Gold = 0, Energy = 2 };
    // Gold takes precedence: the energy cost is shown only if the price in gold is 0.
    const bool isForGold = product.hardCurrency != 0;
    const int price = isForGold ? product.hardCurrency : product.energyCost;
    const int owned = isForGold ? Account().Gold() : Account().Energy();
    // The values of ECoin are indices into the icon's images, where 1 is silver, so their order
    // must match the authored one.
    currencyIcon->SetImage(isForGold ? Gold : Energy);
    coinsPriceText->SetText(ToText(price));
    // Set on each refresh, since the balance may have grown and the price must then turn white
    // again.
    coinsPriceText->SetColor(owned < price ? unavailableColor : Color::white);
}

// --- Buying ----------------------------------------------------------------------------------------------------------

bool CLuckyWheelDeal::CanBuy() const {
    // The balances matter only for internal products; for real money this block is skipped. A cost
    // of 0 passes its check, so gold and energy can be tested alike.
    if (const auto* product = dynamic_cast<const CProductInternalStore*>(&ProductOf(productId))) {
        if (Account().Energy() < product->energyCost)
            return Refuse("Menu.Tooltip.NotEnoughEnergy");
        if (Account().Gold() < product->hardCurrency)
            return Refuse("Menu.Shop.Tooltip.NotEnoughGold");
    }
    // Comes before the count of remaining ads, so with no ad loaded and none left, the message is
    // about loading.
    if (IsForAd() && !BattleHost().IsRewardedReady())
        return Refuse("Dialog.AdCantBeLoaded");
    if (IsForAd() && AdsLeft() == 0)
        return Refuse("Menu.Shop.Tooltip.NoAdsLeft");
    return true;
}

void CLuckyWheelDeal::Buy() {
    // The lock keeps a second click from ordering again while a purchase is under way.
    if (parentMenu->IsLocked() || !CanBuy())
        return;
    if (IsForAd())
        return BuyForAd();
    // Null means real money. The shop then takes over without a confirmation here.
    const auto* product = dynamic_cast<const CProductInternalStore*>(&ProductOf(productId));
    if (!product)
        return Order(GetTransform());
    if (product->hardCurrency == 0)
        return BuyInternal(*product);
    // Gold is confirmed in a dialog first. Balance and lock may change while it is open, so both
    // are checked again before the purchase.
    CPurchaseConfirmMenu::Current().SetWheelSpins(product->hardCurrency, 0,
                                                  Bind(this,
                                                       [this, product] {
                                                           if (!parentMenu->IsLocked() && CanBuy())
                                                               BuyInternal(*product);
                                                       }),
                                                  Spins());
}

void CLuckyWheelDeal::Order(Transform& start) {
    // Both callbacks below have to release this lock, or the page would stay blocked.
    parentMenu->LockInput(true);
    const auto end = [this](bool isSold) {
        parentMenu->LockInput(false);
        // Asks for an animated update, so the spins count up instead of jumping.
        if (isSold)
            parentMenu->RequestData(true);
    };
    CShop::SOrder order{.onServerValidation = Bind(this, [end](const CValidatePurchaseResponse*) { end(true); }),
                        .onFail = Bind(this, [end] { end(false); }),
                        .source = source,
                        .starts = CRewardClaims::From(&start)};
    CShop& shop = CBaseGame::Instance()->Shop();
    // The product's type chooses the shop's method; ads, gold and energy share the internal one.
    if (dynamic_cast<const CProductStore*>(&ProductOf(productId)))
        shop.BuyForRealMoney(productId, std::move(order));
    else
        shop.BuyProductInternal(productId, std::move(order));
}

void CLuckyWheelDeal::BuyForAd() {
    parentMenu->LockInput(true); // before the call, since an ad may fail inside it
    // After the ad the lock isn't released here: Order sets it again and its callbacks release it.
    // Only a failed ad has to unlock by itself.
    BattleHost().TryPlayRewarded(EAdSources::LuckyWheelDeal, Bind(this, [this] { Order(GetTransform()); }),
                                 Bind(this, [this] { parentMenu->LockInput(false); }));
}

// The price is deducted immediately.
void CLuckyWheelDeal::BuyInternal(const CProductInternalStore& product) {
    // The particles start at the coin that was paid with, not at the middle of the offer.
    Order(currencyIcon->GetTransform());
    CStatusBar& statusBar = *CMainMenu::Instance()->StatusBar();
    statusBar.SpendGold(product.hardCurrency,
                        productId == EProductId::LuckyWhhelForHardCurrencyBig
                            ? ESpendGoldCoinsSource::MenuLuckyWheelBuy10Spin
                            : ESpendGoldCoinsSource::MenuLuckyWheelBuy1Spin,
                        source);
    // Energy is spent as a negative increase. For an offer that costs only gold this is 0.
    statusBar.IncreaseEnergy(-product.energyCost, false);
}
