#pragma once
#include "platform/core/Delegate.h"
#include "ui/widgets/RepeatedTaps.h"
#include <vector>

class AdOffer;
class Button;
class CMenuBase;
class CMenuIngameBase;
class CUiSwitchableButton;

// An offer for gold in an ingame menu. If the player has too little, the shop opens over the menu, whose buttons are
// disabled until it closes. Presses are ignored while an ad is running, and after the first decision.
class GoldSale {
public:
    struct SParts {
        CUiSwitchableButton* button = nullptr;
        const std::vector<Ref<Button>>* others = nullptr; // switched off together with it
        AdOffer* ad = nullptr;                            // the alternative to gold
    };
    // `onShop` is called when the shop opens and closes.
    void Init(CMenuIngameBase& newSeller, int price, SParts newParts, std::function<void()> sold,
              std::function<void(bool isOpen)> onShop = nullptr);
    void Refresh();
    bool HasShop() const;
    void OpenShop();
    void SetButtons(bool state);
    // The button that closes the shop covers one of the seller's. True for repeated taps on it.
    bool AreTapsForShop() const { return taps.AreRepeated(); }

private:
    bool IsBlocked() const;
    void OnShop(bool isOpen);

    CMenuIngameBase* seller = nullptr; // owns this
    SParts parts;
    std::function<void(bool)> onShop;
    Delegate<CMenuBase&> onShopCloses;
    RepeatedTaps taps;
};
