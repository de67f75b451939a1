#pragma once
#include "menus/shop/COfferCardBase.h"
#include "menus/shop/Offers.h"

class CTweener;
class IChampionPage;
class Image;
class Text;

// Hunters who are for sale, and what is asked for them. Their own page sells them.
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
    static IChampionPage* Page(); // null: it doesn't stand in this menu

    // authored
    Ref<Button> tryFreeButton;
    Ref<Image> banner, rarityBg;
    Ref<Text> rarity, price;
    Ref<CTweener> buttonTween;

    Offers::Shown<int> shown;
    bool shouldTween = false;
};
