/*
 * Draws one daily deal and decides whether it can be bought. Refresh copies the deal, derives an
 * SDealState from the account and redraws only if the deal or that state has changed. Draw then
 * passes the state on to the parts, the price and the icon. canBuy derives the state afresh and
 * explains a refusal, while OnBuy just shows the contents flying off; the purchase itself is made
 * by the caller.
 */
#include "menus/shop/CVandDailyDeal.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CItemIcon.h"
#include "menus/gear/CItemProgress.h"
#include "menus/rewards/CRewardClaims.h"
#include "platform/core/Log.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CVandDailyDeal, CExtendedBehaviour)
    FIELDS(slot, isLong, icon, rarityDisplay, amountDisplay, progressBarCanvasGroup, amountSlider, amountText,
           progressFill, progressArrow, priceCanvasGroup, freeCanvasGroup, forAdCanvasGroup, purchasedCanvasGroup,
           lockedCanvasGroup, priceDisplay, adsLeft, unpurchasable, chapterDisplay, goldUnit, silverUnit,
           isEquippedIcon, goldIcon, silverIcon, defaultTextColor, disabledTextColor, partsColor, fullColor,
           scrollMaterial, marker)
    ATTRIBUTES(NEEDED(icon, rarityDisplay, amountDisplay, progressBarCanvasGroup, amountSlider, amountText,
                      progressFill, progressArrow, priceCanvasGroup, freeCanvasGroup, forAdCanvasGroup,
                      purchasedCanvasGroup, lockedCanvasGroup, priceDisplay, adsLeft, unpurchasable, chapterDisplay,
                      goldUnit, silverUnit, isEquippedIcon, marker))
END

using Table = CConfigStaticItem;

static const std::string& TextOf(std::string_view key) { return CTranslation::Instance()->GetText(key); }
static EChapterId UnlocksAt(EDailyDealSlot slot) {
    return CConfigGameValues::dailyDeals().GetDailyDealSlotUnlockChapter(slot);
}

Button* CVandDailyDeal::Btn() const { return CachedButton(); }
Sprite* CVandDailyDeal::Icon() const { return icon->GetSprite(); }

void CVandDailyDeal::Init() { marker->Init(EMarkerStaticId::ShopMainButton); }

// Only the first item of a deal counts. Null means that the deal has no item, as with coins, and
// callers treat it that way.
const CLocalInfoDailyDeals::CLocalInfoDailyDealItem* CVandDailyDeal::Item() const {
    return deal.Items.empty() ? nullptr : &deal.Items.front();
}

void CVandDailyDeal::Refresh(const Deal* newDeal, bool areOver) {
    GetObject().SetActive(newDeal);
    // A hidden card must not keep the shop's marker lit. Its last deal stays stored.
    if (!newDeal)
        return marker->SetValue(0);
    offersExpired = areOver;
    if (deal != *newDeal) {
        deal = *newDeal;
        // Two deals can have equal states, for example when both are affordable but have different
        // prices. Forgetting the last state forces a redraw for the new deal.
        shown.Forget();
    }
    const SDealState state = State();
    if (shown.Changes(state))
        Draw(state);
}

CVandDailyDeal::SDealState CVandDailyDeal::State() const {
    const CLocalUserInfo& account = Account();
    // Both balances must cover their price. A price of 0 is met even by an empty balance, so a
    // free deal always counts as affordable.
    SDealState state{.isLocked = !account.HasReachedChapter(UnlocksAt(slot)),
                     .isOver = offersExpired,
                     .isAffordable = account.Gold() >= deal.GoldPrice && account.Silver() >= deal.SilverPrice};
    // Without an item, the remaining values keep their defaults.
    if (!Item())
        return state;
    state.isEquipped = account.loadout.IsItemEquipped(Item()->Id);
    // An item that is not owned has no entry, so it keeps level -1 and 0 parts and is neither
    // maxed out nor upgradable.
    if (const auto* own = account.items[Item()->Id]) {
        state.isMaxedOut = own->HasAllParts();
        state.isUpgradable = own->ReadyToUpgrade();
        state.level = own->Level;
        state.parts = own->Parts;
    }
    return state;
}

// --- Drawing ---------------------------------------------------------------------------------------------------------

void CVandDailyDeal::Draw(const SDealState& state) {
    CExtension::SetEnableCanvas(*lockedCanvasGroup, state.isLocked);
    if (state.isLocked)
        chapterDisplay->SetText(
            Format("{0} {1}", TextOf("Menu.Shop.UnlockChapter"), static_cast<int>(UnlocksAt(slot))));
    // Coins take precedence over an item, and silver over gold. A silver bonus of 500 shows "500";
    // without coins, an item with a count of 20 shows "20x".
    const int coins = deal.SilverBonus != 0 ? deal.SilverBonus : deal.GoldBonus;
    amountDisplay->SetText(coins != 0 ? GroupDigits(coins) : Item() ? GroupDigits(Item()->Count) + "x" : "*count*");
    isEquippedIcon->SetActive(state.isEquipped);
    DrawParts(state);
    DrawPrice(state);
    DrawIcon();
}

void CVandDailyDeal::DrawParts(const SDealState& state) {
    // Progress matters only while the item can still be taken and its parts are of use. After the
    // first purchase the bar is hidden, and the arrow's animation is stopped with it.
    const bool isShown = Item() && deal.BoughtCount == 0 && !state.isMaxedOut && !state.isLocked;
    CExtension::SetEnableCanvas(*progressBarCanvasGroup, isShown);
    if (!isShown)
        return progressArrow->Stop();
    // Level -1, for an item not owned, is raised to 0 so that the lookup gets a valid level.
    const int needed = CConfigGameValues::items().GetLevelUpThreshold(std::max(state.level, 0)).amount;
    const bool isFull =
        CItemProgress::ShowParts(state.parts, needed, *amountText, *amountSlider, *progressFill, scrollMaterial.Get());
    progressFill->SetColor(isFull ? fullColor : partsColor);
    progressArrow->GetObject().SetActive(isFull);
    // A full bar shows the arrow, but it moves only if the item can really be upgraded now.
    if (isFull && state.isUpgradable)
        progressArrow->Tween();
    else
        progressArrow->Stop();
}

// Shows a price, "free", "free for an ad", or that it is sold out.
void CVandDailyDeal::DrawPrice(const SDealState& state) {
    // Example with three free deals a day: at a BoughtCount of 0 the deal is free; at 1 it costs
    // an ad, with 3 - 1 = 2 left; at 3 IsTaken holds and the card shows as purchased. A deal with
    // a price is taken after one purchase.
    const bool isOpen = !state.isLocked && !state.isMaxedOut && !IsTaken();
    const bool isFreeNow = isOpen && IsFree() && deal.BoughtCount == 0, isForAd = isOpen && IsFree() && !isFreeNow;
    CExtension::SetEnableCanvas(*priceCanvasGroup, isOpen && !IsFree());
    CExtension::SetEnableCanvas(*freeCanvasGroup, isFreeNow);
    CExtension::SetEnableCanvas(*forAdCanvasGroup, isForAd);
    // A locked card is not open either, but it has its own cover, so this one stays off.
    CExtension::SetEnableCanvas(*purchasedCanvasGroup, !isOpen && !state.isLocked);
    // Lights the marker just for a deal that costs neither coins nor an ad and has not expired.
    marker->SetValue(isFreeNow && !state.isOver ? 1 : 0);
    // The values are indexes into the authored images of CMultiImage, so their order must match.
    enum EBackground { Ordinary, Free, Gone };
    Get<CMultiImage>()->SetImage(!isOpen ? Gone : IsFree() ? Free : Ordinary);
    if (isForAd)
        adsLeft->SetText(CTranslation::Instance()->GetText("Menu.Shop.DailyDeals.Remaining",
                                                           CAccountRules::freeDealsPerDay - deal.BoughtCount));
    if (!isOpen)
        unpurchasable->SetText(TextOf(state.isMaxedOut ? "Menu.ItemDetail.MaxedOut" : "Menu.Shop.Item.Purchased"));
    // The card shows one currency: gold if there is a gold price, otherwise silver. For a free
    // deal this writes 0, which stays unseen because the price group is off.
    const bool costsGold = deal.GoldPrice > 0;
    priceDisplay->SetText(GroupDigits(costsGold ? deal.GoldPrice : deal.SilverPrice));
    priceDisplay->SetColor(state.isAffordable ? defaultTextColor : disabledTextColor);
    goldUnit->SetActive(costsGold);
    silverUnit->SetActive(!costsGold);
}

void CVandDailyDeal::DrawIcon() {
    // Stays null for coins and for an item without a record, and the rarity frame is then switched
    // off at the end.
    const CConfigRarity* rarity = nullptr;
    if (!Item())
        ShowSprite(*icon, (deal.GoldBonus != 0 ? goldIcon : silverIcon).Get());
    else if (const auto* config = CResources::GetItemConfig<CConfigItemBase>(Item()->Id)) {
        ShowIcon(*icon, *config);
        rarity = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(Item()->Id));
    } else {
        Log::Warning("Could not find scriptable object for " + EnumName(Item()->Id));
    }
    if (rarity)
        rarityDisplay->SetSprite(rarity->ItemFrame(isLong));
    rarityDisplay->SetEnabled(rarity != nullptr);
}

// --- Buying ----------------------------------------------------------------------------------------------------------

bool CVandDailyDeal::canBuy() const {
    // Derived anew, because the balance or the item may have changed since the card was last
    // drawn.
    const SDealState state = State();
    const CLocalUserInfo& account = Account();
    const auto* own = Item() ? account.items[Item()->Id] : nullptr;
    // The first reason that applies wins, so lasting obstacles come before a lack of coins: a
    // locked deal that is also too expensive reports that it is locked.
    const char* why = own && own->IsMaxedOut()              ? "Menu.Equip.Tooltip.Upgrade.ItemMaxedOut"
                      : state.isMaxedOut                    ? "Menu.Shop.Tooltip.AllParts"
                      : state.isLocked                      ? "Menu.Shop.Tooltip.Locked"
                      : IsTaken()                           ? "Menu.Shop.Tooltip.AlreadyBought"
                      : account.Silver() < deal.SilverPrice ? "Menu.Shop.Tooltip.NotEnoughSilver"
                      : account.Gold() < deal.GoldPrice     ? "Menu.Shop.Tooltip.NotEnoughGold"
                                                            : nullptr;
    if (why)
        Explain(why);
    return !why;
}

void CVandDailyDeal::OnBuy() {
    // Noted at the moment of purchase, so that ContinuesTaps can recognise further quick taps that
    // were meant for this deal.
    taps.OnOffered();
    Transform* from = &icon->GetTransform();
    if (Item())
        CRewardClaims::FlyParts(Item()->Id, Item()->Count, from);
    // A deal with just an item is finished here. One with both an item and coins goes on to show
    // the coins as well.
    if (deal.GoldBonus == 0 && deal.SilverBonus == 0)
        return;
    CTransportReward coins;
    coins.reward.hardCurrency = deal.GoldBonus;
    coins.reward.softCurrency = deal.SilverBonus;
    if (IMainMenu* menu = IMainMenu::Current())
        menu->ShowGains(coins, ECurrencyModificationSource::DailyDeal, CRewardClaims::From(from));
}
