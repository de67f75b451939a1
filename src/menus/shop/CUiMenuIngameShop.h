#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include "services/ECurrencyModificationSource.h"

class CGoldOffers;
class CReviveSpecialPack;
class CUiSheetParticleModule;

// Sells gold in the middle of a run, over the menu that needs it. That one keeps the run at rest.
class CUiMenuIngameShop final : public CMenuIngameBase {
    DESCRIBED(CUiMenuIngameShop)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void button_Close() { QueuCloseThisMenu(); }

    // Once store and server have confirmed: from the button of a pack of gold, and from the special pack.
    void OnPurchaseSuccess(const Transform& button, int gold);
    void OnPurchaseComplete(const Transform& pack, int gold);

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    bool PausesRun() const override { return false; }
    bool PlaysCloseSound() const override { return false; }

private:
    static void Burst(CUiSheetParticleModule& coins, const Transform& from, int amount);

    // authored
    Ref<CGoldOffers> goldBar;
    Ref<CReviveSpecialPack> specialPack;
    Ref<CUiSheetParticleModule> particleModule;
    Ref<CUiSheetParticleModule> particleModuleSoftCurrency; // silver of the special pack
};
