#pragma once
#include "platform/core/Delegate.h"
#include <vector>

class AdOffer;
class Button;
class CMenuBase;
class CMenuIngameBase;
class CUiSwitchableButton;

// What a menu of a run sells for gold. Who has too little finds the shop over the menu, which waits with all its
// buttons off and knows the new balance when the shop closes.
class GoldSale {
public:
    struct SParts {
        CUiSwitchableButton* button = nullptr;
        const std::vector<Ref<Button>>* others = nullptr; // switched off together with it
        const AdOffer* ad = nullptr;                       // the other price; while it is awaited, no shop opens
    };
    // `onShop` hears when the shop comes and when it has gone.
    void Init(CMenuIngameBase& newSeller, int price, SParts newParts, std::function<void()> sold,
              std::function<void(bool isOpen)> onShop = nullptr);
    void Refresh();
    bool HasShop() const;
    void OpenShop();
    void SetButtons(bool state);

private:
    void OnShop(bool isOpen);

    CMenuIngameBase* seller = nullptr; // owns this
    SParts parts;
    std::function<void(bool)> onShop;
    Delegate<CMenuBase&> onShopCloses;
};
