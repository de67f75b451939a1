/*
 * Declares the card of a pack that is claimed once; Init connects it, and Refresh then shows or
 * hides it.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/shop/Offers.h"

class CMenuSourceMarker;
class CTweener;
class Image;
class Text;

// A free pack, once, for players who seem about to quit.
class CBestFreePackEver final : public CExtendedBehaviour {
    DESCRIBED(CBestFreePackEver)

public:
    void Init();
    void Refresh();
    void Claim();

private:
    void SetAppearance();
    Routine End();

    // authored
    Ref<Button> btn;
    Ref<Image> crateIcon;
    Ref<Text> goldReward, silverReward, fakePrice;
    Ref<CTweener> freeNowTweener;
    Ref<CMenuSourceMarker> marker;

    static constexpr EProductId productId = EProductId::BestFreePackEver;
    // True from Claim until End or a failure. Blocks both a second Claim and Refresh.
    bool inProgress = false;
    Offers::Shown<EChapterId> shown;
};
