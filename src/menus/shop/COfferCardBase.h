#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/shop/OfferSlide.h"
#include "services/CShop.h"

class CUiCarousel;

// A card for several offers, one of which is shown. Arrows at its edges lead to the next one, dots say how many there
// are. With nothing to offer it is away.
class COfferCardBase : public CExtendedBehaviour {
    DESCRIBED(COfferCardBase)

public:
    virtual void Init();
    void Refresh(); // offers may have come and gone. The shown one stays as long as it is offered.
    void Cycle(bool up);

protected:
    // What is open to the player now, in the order in which it is shown. A number stands for a product or a hunter.
    virtual void Find(std::vector<int>& offers) const = 0;
    virtual void Draw(int offer) = 0; // only what has changed
    virtual void OnShown(bool /*isShown*/) {}

    int Current() const { return current; } // 0: none
    void SwitchTo(int offer);
    // One purchase at a time. While it lasts, and until Free, the card shows what is being bought.
    void Buy(CShop::SOrder order, std::function<void(const CValidatePurchaseResponse*)> onSold);
    void Free();
    RectTransform& Card() const { return *offerTransform; }

private:
    void Show(int offer);

    // authored
    Ref<RectTransform> offerTransform; // slides, and is the card without arrows and dots
    Ref<Button> cycleLeftBtn, cycleRightBtn;
    Ref<CanvasGroup> cycleButtonsCG;
    Ref<CUiCarousel> carousel;

    std::vector<int> offered;
    int current = 0;
    OfferSlide slide;
    bool isBuying = false;
};
