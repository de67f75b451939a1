#pragma once
#include "menus/shop/COfferCardBase.h"
#include "menus/shop/Offers.h"

class CTweener;
class IChampionPage;
class Image;
class Text;

// Champions for sale, and their prices. They are sold on their own page.
class CChampionOffer final : public COfferCardBase {
    DESCRIBED(CChampionOffer)

public:
    void Init() override;
    void OnParentMenuOpened(bool state);

protected:
    void Find(std::vector<int>& offers) const override;
    void Draw(int offer) override;
    void OnShown(bool isShown) override;

private:
    static IChampionPage* Page(); // null: this menu has no such page

    // authored
    Ref<Button> tryFreeButton;
    Ref<Image> banner, rarityBg;
    Ref<Text> rarity, price;
    Ref<CTweener> buttonTween;

    Offers::Shown<int> shown;
    bool shouldTween = false;
};
