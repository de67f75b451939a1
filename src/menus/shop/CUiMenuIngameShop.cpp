/*
 * Sells gold during a run through two widgets, the gold packs and the special pack. Init gives
 * each widget a callback that plays a burst of coins at the place of purchase and adds the gold to
 * the running battle. The widgets are refreshed before the menu opens, and the gold packs also
 * follow its opening and closing.
 */
#include "menus/shop/CUiMenuIngameShop.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/shop/CGoldOffers.h"
#include "menus/shop/CReviveSpecialPack.h"
#include "net/records/CTransportRewardData.h"
#include "platform/scene/Transform.h"
#include "ui/widgets/CUiSheetParticleModule.h"

DESCRIBE(CUiMenuIngameShop, CMenuIngameBase)
    FIELDS(goldBar, specialPack, particleModule, particleModuleSoftCurrency)
    ATTRIBUTES(NEEDED(goldBar, specialPack, particleModule, particleModuleSoftCurrency))
    HANDLERS(button_Close)
END

CMenuBase& CUiMenuIngameShop::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    // The shop page passes a check for other purchases as the second argument; here there is none.
    goldBar->Init([this](Transform& button, int gold) { OnPurchaseSuccess(button, gold); }, nullptr, false);
    specialPack->Init([this](const CTransportRewardData& reward) {
        OnPurchaseComplete(specialPack->GetTransform(), reward.hardCurrency);
    });
    particleModule->Init();
    particleModuleSoftCurrency->Init();
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

// Not during a purchase: the countdown of a revival would go on behind the store's window.
EMenuResult CUiMenuIngameShop::CanCloseByEscape() {
    const CMenuManagerPersistent& covers = CBaseGame::Instance()->PersistentMenuManager();
    // Either cover means that a purchase is under way: one waits for the store, the other for the
    // server.
    const bool isBuying = covers.InAppWaitingScreen()->IsActive() || covers.ServerWaitingScreen()->IsActive();
    return isBuying ? EMenuResult::Denied : CMenuIngameBase::CanCloseByEscape();
}

void CUiMenuIngameShop::MenuOpenStart() {
    // Both widgets are brought up to date before the base class begins to open the menu.
    goldBar->Refresh();
    specialPack->Refresh();
    goldBar->OnParentMenuOpened(true);
    CMenuIngameBase::MenuOpenStart();
}

void CUiMenuIngameShop::MenuCloseEnd() {
    // Told at the end of closing, so the gold packs count as open until then.
    goldBar->OnParentMenuOpened(false);
    CMenuIngameBase::MenuCloseEnd();
}

void CUiMenuIngameShop::Burst(CUiSheetParticleModule& coins, const Transform& from, int amount) {
    coins.Emit(10, 1, from.Position(), from.Position(), amount);
}

void CUiMenuIngameShop::OnPurchaseSuccess(const Transform& button, int gold) {
    Burst(*particleModule, button, gold);
    // Each kind of purchase adds its gold under its own source, so the two can be told apart.
    BattleHost().AddGold(gold, ECurrencyModificationSource::IngameShopGoldOffer);
}

void CUiMenuIngameShop::OnPurchaseComplete(const Transform& pack, int gold) {
    Burst(*particleModule, pack, gold);
    Burst(*particleModuleSoftCurrency, pack, gold);
    BattleHost().AddGold(gold, ECurrencyModificationSource::IngameShopSpecialPack);
}
