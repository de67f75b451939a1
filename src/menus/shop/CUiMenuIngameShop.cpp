#include "menus/shop/CUiMenuIngameShop.h"
#include "app/IBattleHost.h"
#include "platform/scene/Transform.h"
#include "ui/widgets/CUiSheetParticleModule.h"

DESCRIBE(CUiMenuIngameShop, CMenuIngameBase)
    FIELDS(particleModule, particleModuleSoftCurrency)
    HANDLERS(button_Close)
END

CMenuBase& CUiMenuIngameShop::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    particleModule->Init();
    particleModuleSoftCurrency->Init();
    return CMenuIngameBase::Init(pManager, pIsResourceMenu);
}

void CUiMenuIngameShop::Burst(CUiSheetParticleModule& coins, const Transform& from, int amount) {
    coins.Emit(10, 1, from.Position(), from.Position(), amount);
}

void CUiMenuIngameShop::OnPurchaseSuccess(const Transform& button, int gold) {
    Burst(*particleModule, button, gold);
    BattleHost().AddGold(gold, ECurrencyModificationSource::IngameShopGoldOffer);
}

void CUiMenuIngameShop::OnPurchaseComplete(const Transform& pack, int gold) {
    Burst(*particleModule, pack, gold);
    Burst(*particleModuleSoftCurrency, pack, gold);
    BattleHost().AddGold(gold, ECurrencyModificationSource::IngameShopSpecialPack);
}
