/*
 * Sells something for gold inside a menu and leads to the shop if the gold doesn't suffice. The
 * button and the AdOffer share one decision, so a sale goes through only if nothing was decided
 * before. OnShop switches the menu's buttons around a visit to the shop and then informs the menu.
 */
#include "hud/menus/GoldSale.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "platform/ui/Button.h"
#include "ui/menus/CMenuManagerBase.h"

void GoldSale::Init(CMenuIngameBase& newSeller, int price, SParts newParts, std::function<void()> sold,
                    std::function<void(bool)> newOnShop) {
    // Only addresses are kept and the callbacks capture this, so the menu and its parts must
    // outlive the sale, and the sale must not move.
    seller = &newSeller;
    parts = newParts;
    onShop = std::move(newOnShop);
    onShopCloses = Bind(seller, [this](CMenuBase& shop) {
        // Removes itself, or each further visit would add another call to the same shop menu.
        shop.RemoveOnMenuCloseStart(onShopCloses);
        OnShop(false);
    });
    if (parts.button)
        parts.button->Init(
            [price] { return BattleHost().Gold() >= price || !CBaseGame::Instance()->ConnectingScreenPassed; }, "",
            [this, sold = std::move(sold)] {
                if (!IsBlocked() && parts.ad->Decide())
                    sold();
            },
            [this] { OpenShop(); });
}

void GoldSale::Refresh() {
    if (parts.button)
        parts.button->Refresh();
}

bool GoldSale::HasShop() const { return seller->Manager() && seller->Manager()->HasMenu(EMenuIngame::Shop); }

bool GoldSale::IsBlocked() const { return !seller->IsActive() || parts.ad->IsAwaited() || parts.ad->IsDecided(); }

void GoldSale::OpenShop() {
    if (IsBlocked() || !HasShop())
        return;
    // Buttons go off before the shop is requested. If OpenMenu reports a result to the last
    // callback, OnShop(false) turns them on again.
    OnShop(true);
    seller->Manager()->OpenMenu(
        EMenuIngame::Shop, [this](CMenuBase& shop) { shop.AddOnMenuCloseStart(onShopCloses); },
        [this](EMenuResult) { OnShop(false); });
}

void GoldSale::OnShop(bool isOpen) {
    // Matters most on closing, when the balance may have come to cover the price.
    Refresh();
    SetButtons(!isOpen);
    if (!isOpen)
        taps.OnOffered();
    if (onShop)
        onShop(isOpen);
}

void GoldSale::SetButtons(bool state) {
    // others must point to a list, but single entries may be empty.
    for (const Ref<Button>& button : *parts.others)
        if (button)
            button->SetEnabled(state);
    if (parts.button)
        parts.button->SetInteractible(state);
}
