#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/DropStrip.h"

class CUiMenuAirDropElementBase;
class Text;

// A supply drop: an ad spins the strip of abilities, and the hero gets the one that stops in the frame.
class CUiMenuAirDrop final : public CMenuIngameBase {
    DESCRIBED(CUiMenuAirDrop)

public:
    static constexpr float PASSIVE_SPINNING_SPEED = 45, ANIM_CURVE_MULTIPLIER = 2000; // canvas units per second
    static constexpr float SPIN_TIME = 4;

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void InitOpening(EAbilityDropSource source, std::function<void()> dismiss);
    EMenuResult CanCloseByEscape() override;
    void OnButtonBackClick();
    void OnButtonInfoClick();
    void OnButtonSpinClick();

protected:
    void MenuOpenStart() override;

private:
    bool IsHeld() const { return spin.IsAwaited() || spin.IsDecided(); } // the menu can't be closed now
    CUiMenuAirDropElementBase& Framed() const;
    void UpdateElements(float distance);
    void PlaceElements();
    void OnElementInFrame();
    Routine DoPassiveSpinning();
    Routine DoSpin();
    Routine DoReward();

    // authored
    Ref<CUiMenuAirDropElementBase> elementTemplate;
    Ref<Text> frameText;
    Curve spinAnimationCurve; // speed over the spin

    std::vector<Ref<CUiMenuAirDropElementBase>> airDropAbilities;
    DropStrip strip;
    bool isEmpty = false; // the hero has all abilities
    AdOffer spin;
};
