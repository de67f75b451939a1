#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CFreeGoldCoinsBanner;
class CVandStoreButton;

// The shelf of gold, in the shop and in a run. The first purchase of a pack brings double.
class CGoldOffers final : public CExtendedBehaviour {
    DESCRIBED(CGoldOffers)

public:
    // Where it was pressed, and how much gold has come. The owner shows it, and gives it to the account.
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
