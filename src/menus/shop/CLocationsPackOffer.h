/*
 * Declares an offer card that plugs into COfferCardBase. The base keeps the list of packs, the
 * current one and the purchase lock, and it calls back here: Find for the list, OnShown and then
 * Draw whenever it shows a pack.
 */
#pragma once
#include "menus/shop/COfferCardBase.h"
#include "menus/shop/Offers.h"

class CCrateInfoButton;
class Image;
class Text;

// Packs for the chapters reached so far: a crate, coins, and more.
class CLocationsPackOffer final : public COfferCardBase {
    DESCRIBED(CLocationsPackOffer)

public:
    void Init() override;
    void OnParentMenuOpen(bool state);

protected:
    void Find(std::vector<int>& offers) const override;
    void Draw(int offer) override;
    // Runs on each refresh or switch, so the same state can arrive several times.
    void OnShown(bool isShown) override;

private:
    void BuyPack();
    Routine ShowNext();
    Routine Shake();

    // authored
    Ref<Button> buyButton;
    Ref<Text> titleText, priceText, crateText;
    Ref<Image> crateImage;
    Ref<CCrateInfoButton> crateInfoButton;
    Ref<Text> goldText, silverText, holyWaterText, wheelSpinsText;
    // Backgrounds of the texts
    Ref<Transform> goldStartingPoint, silverStartingPoint, holyWaterStartingPoint, wheelSpinsStartingPoint;

    Offers::Shown<std::pair<int, EChapterId>> shown;
    bool parentMenuOpen = false;
    RoutineHandle idle;
};
