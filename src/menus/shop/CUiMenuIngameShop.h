#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include "services/ECurrencyModificationSource.h"

class CGoldOffers;
class CReviveSpecialPack;
class CUiSheetParticleModule;

// Sells gold during a run. It opens over a menu that already pauses the run.
class CUiMenuIngameShop final : public CMenuIngameBase {
    DESCRIBED(CUiMenuIngameShop)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    EMenuResult CanCloseByEscape() override;
    void button_Close() { QueuCloseThisMenu(); }

    // After store and server have confirmed: OnPurchaseSuccess for a pack of gold, OnPurchaseComplete for the special
    // pack.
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
