#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/DropStrip.h"

class CUiMenuAirDropElementBase;
class Text;

// A crate that fell from the sky: an ad sets its strip of abilities spinning, and the one that rests in the frame is
// won.
class CUiMenuAirDrop final : public CMenuIngameBase {
    DESCRIBED(CUiMenuAirDrop)

public:
    static constexpr float PASSIVE_SPINNING_SPEED = 45, ANIM_CURVE_MULTIPLIER = 2000; // of the canvas, each second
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
    bool IsHeld() const { return spin.IsAwaited() || spin.IsDecided(); } // nobody leaves now
    CUiMenuAirDropElementBase& Framed() const;
    void UpdateElements(float way);
    void PlaceElements();
    void OnElementInFrame();
    Routine DoPassiveSpinning();
    Routine DoSpin();
    Routine DoReward();

    // authored
    Ref<CUiMenuAirDropElementBase> elementTemplate;
    Ref<Text> frameText;
    Curve spinAnimationCurve; // how fast, over the whole spin

    std::vector<Ref<CUiMenuAirDropElementBase>> airDropAbilities;
    DropStrip strip;
    bool isEmpty = false; // nothing is left to learn
    AdOffer spin;
};
