/*
 * Declares the item for one booster, which holds only its widgets, a pointer to the booster's
 * table entry and the state of its countdown and ad. Stock, running time and the free claim are
 * read from the account at each call, so there is no second copy to keep in step.
 */
#pragma once
#include "data/ids/EBoosterClaimType.h"
#include "data/ids/EBoosterId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include "ui/screens/CCountdown.h"

class CActivateBoosterResponse;
class CanvasGroup;
class CButton;
class CBoostersMenu;
class CMultiImage;
class CTweener;
class Image;
class RectTransform;
class Text;
struct CBoosterItem;
// The underlying type is given so that the enum can be passed by value without its full
// definition.
enum class ESpendGoldCoinsSource : int32_t;

// One booster, shown as a book. It can be used from stock, taken as today's free one, or bought for gold or an ad.
class CBoosterMenuItem final : public CExtendedBehaviour {
    DESCRIBED(CBoosterMenuItem)

public:
    void Init(CBoostersMenu& newParentMenu);
    // Needs Init first, as it reads the booster and the parent menu.
    void Refresh();

    // The boosters menu finds its items by this.
    EBoosterId Id() const { return id; }
    RectTransform* BuyButtonTransform() const;
    int Owned() const;
    bool IsRunning() const;

    void OnActivate();
    void OnBuy();

private:
    EBoosterClaimType ClaimType() const;
    bool CanStart() const { return !isAdRunning && !IsRunning(); }
    void WatchAd();
    void AskForGold();
    void ConfirmSpendHardCurrency(ESpendGoldCoinsSource source);
    void ContinueActivate(EBoosterClaimType claim);
    // Static, as it works on the account alone and must not need the item.
    static void OnActivateResponse(const CActivateBoosterResponse& response);
    void ShowCountdown();

    // authored
    EBoosterId id = EBoosterId::None;
    Ref<Image> bg, icon;
    Ref<Text> effectPercentage, duration, ownedAmount, timeRemaining, hardCurrencyPrice;
    Ref<CButton> activateButton, buyButton;
    Ref<CanvasGroup> timeRemainingCg, buttonsCg, claimCg, forAdCg, forMoneyCg;
    Ref<CTweener> freeMarkerTween, claimTween;
    Color insufficientMoneyColor;
    Ref<CMultiImage> activateButtonImage; // with stock, without

    Ref<CBoostersMenu> parentMenu;
    const CBoosterItem* booster = nullptr; // belongs to the static tables
    CCountdown countdown;
    // True from the request for an ad until either of its callbacks.
    bool isAdRunning = false;
};
