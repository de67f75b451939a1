#pragma once
#include "account/CLocalInfoDailyDeals.h"
#include "data/CAccountRules.h"
#include "data/ids/EDailyDealSlot.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/shop/Offers.h"
#include "platform/maths/Maths.h"
#include "ui/widgets/RepeatedTaps.h"

class CMenuSourceMarker;
class CTweener;
class Image;
class Material;
class Slider;
class Sprite;
class Text;

// A daily deal. Free ones can be taken once, and twice more for an ad each.
class CVandDailyDeal final : public CExtendedBehaviour {
    DESCRIBED(CVandDailyDeal)

public:
    using Deal = CLocalInfoDailyDeals::CLocalInfoDailyDeal;

    void Init();
    void Refresh(const Deal* newDeal, bool offersExpired); // null hides the card
    bool canBuy() const;                                   // false: a tooltip tells why
    void OnBuy();                                          // its contents fly immediately, before the server's response

    Button* Btn() const;
    const std::string& Guid() const { return deal.Guid; } // identifies the deal when its record is replaced
    bool IsFree() const { return deal.GoldPrice == 0 && deal.SilverPrice == 0; }
    int Bought() const { return deal.BoughtCount; }
    bool ContinuesTaps() const { return taps.AreRepeated(); } // meant for the free deal, which an ad has replaced
    Sprite* Icon() const;

private:
    // Everything that it shows besides the deal itself
    struct SDealState {
        bool isLocked = false, isOver = false, isMaxedOut = false, isEquipped = false, isAffordable = false;
        bool isUpgradable = false;
        int level = -1; // not owned
        int parts = 0;
        bool operator==(const SDealState&) const = default;
    };
    const CLocalInfoDailyDeals::CLocalInfoDailyDealItem* Item() const;
    SDealState State() const;
    bool IsTaken() const { return deal.BoughtCount >= (IsFree() ? CAccountRules::freeDealsPerDay : 1); }
    void Draw(const SDealState& state);
    void DrawParts(const SDealState& state);
    void DrawPrice(const SDealState& state);
    void DrawIcon();

    // authored
    EDailyDealSlot slot = EDailyDealSlot::Slot1;
    bool isLong = false; // weapons have wider cards
    Ref<Image> icon, rarityDisplay;
    Ref<Text> amountDisplay;
    Ref<CanvasGroup> progressBarCanvasGroup;
    Ref<Slider> amountSlider;
    Ref<Text> amountText;
    Ref<Image> progressFill;
    Ref<CTweener> progressArrow;
    Ref<CanvasGroup> priceCanvasGroup, freeCanvasGroup, forAdCanvasGroup, purchasedCanvasGroup, lockedCanvasGroup;
    Ref<Text> priceDisplay, adsLeft, unpurchasable, chapterDisplay;
    Ref<SceneObject> goldUnit, silverUnit, isEquippedIcon;
    Ref<Sprite> goldIcon, silverIcon;
    Color defaultTextColor, disabledTextColor, partsColor, fullColor;
    Ref<Material> scrollMaterial; // of a full bar
    Ref<CMenuSourceMarker> marker;

    Deal deal;
    bool offersExpired = false;
    RepeatedTaps taps;
    Offers::Shown<SDealState> shown;
};
