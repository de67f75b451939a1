#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CFreeGoldCoinsBanner;
class CVandStoreButton;

// The packs of gold, in the shop and during a run. The first purchase of a pack is doubled.
class CGoldOffers final : public CExtendedBehaviour {
    DESCRIBED(CGoldOffers)

public:
    // The pressed button, and the gold that was bought. The owner shows and credits it.
    using OnPurchase = std::function<void(Transform& button, int gold)>;

    void Init(OnPurchase newOnPurchaseComplete, std::function<bool()> newIsNotBlocked, bool isShop);
    void Refresh();
    void OnParentMenuOpened(bool state);
    void BuyProduct(EProductId productId, Transform& spawnPoint);
    EProductId PurchaseInProgress() const { return purchaseInProgress; }

private:
    // authored
    Ref<CFreeGoldCoinsBanner> freeBanner;
    std::vector<Ref<CVandStoreButton>> buttons;

    OnPurchase onPurchaseComplete;
    std::function<bool()> isNotBlocked;
    EProductId purchaseInProgress = EProductId::None;
};
