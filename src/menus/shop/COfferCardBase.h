#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/shop/OfferSlide.h"
#include "services/CShop.h"

class CUiCarousel;

// A card that shows one of several offers. Arrows at its edges switch to the next one, dots show how many there are.
// Without offers, it is hidden.
class COfferCardBase : public CExtendedBehaviour {
    DESCRIBED(COfferCardBase)

public:
    virtual void Init();
    void Refresh(); // updates the offers; the shown one stays if it is still available
    void Cycle(bool up);

protected:
    // Lists the offers that the player can buy now, in display order. Each number is the id of a product or a champion.
    virtual void Find(std::vector<int>& offers) const = 0;
    virtual void Draw(int offer) = 0; // updates only what has changed
    virtual void OnShown(bool /*isShown*/) {}

    int Current() const { return current; } // 0: none
    void SwitchTo(int offer);
    // One purchase at a time. Until EndPurchase is called, the card keeps showing what is being bought.
    void Buy(CShop::SOrder order, std::function<void(const CValidatePurchaseResponse*)> onSold);
    void EndPurchase();
    RectTransform& Card() const { return *offerTransform; }

private:
    void Show(int offer);

    // authored
    Ref<RectTransform> offerTransform; // the sliding part: the card without arrows and dots
    Ref<Button> cycleLeftBtn, cycleRightBtn;
    Ref<CanvasGroup> cycleButtonsCG;
    Ref<CUiCarousel> carousel;

    std::vector<int> offered;
    int current = 0;
    OfferSlide slide;
    bool isBuying = false;
};
