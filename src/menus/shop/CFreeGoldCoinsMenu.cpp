/*
 * Runs a popup that advertises the offer wall. MenuOpenStart starts the spinning rays, the
 * button's tween and the bonus display, and MenuCloseEnd stops the rays, the tween and the bonus
 * countdown, so that each opening begins afresh. OnButton opens the wall and doesn't close the
 * popup itself.
 */
#include "menus/shop/CFreeGoldCoinsMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/shop/COfferwallBonus.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"
#include "services/CAnalytics.h"
#include "services/COfferWall.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CFreeGoldCoinsMenu, CMenuBase)
    FIELDS(btn, closeButton, buttonTween, rays, bonus)
    ATTRIBUTES(NEEDED(btn, closeButton, buttonTween, rays, bonus))
END

CMenuBase& CFreeGoldCoinsMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    CButtonDebugger::OnClickAddListener(btn.Get(), Bind<&CFreeGoldCoinsMenu::OnButton>(this));
    CButtonDebugger::OnClickAddListener(closeButton.Get(), Bind(this, [this] { QueuCloseThisMenu(); }));
    return CMenuBase::Init(manager, isResourceMenu);
}

void CFreeGoldCoinsMenu::MenuOpenStart() {
    CAnalytics::ShowOfferwallPopup();
    // Ends in the pose it began with, a whole turn of 360 degrees, so the endless loop shows no
    // jump.
    raysSpinTween =
        Tweens::Rotate(rays.Get(), {0, 0, 360}, 15, Turning::Full).Ease(EaseKind::Linear).Loops(-1).RealTime();
    buttonTween->Tween();
    bonus->SetBonusVisual();
    CMenuBase::MenuOpenStart();
}

void CFreeGoldCoinsMenu::MenuOpenEnd() {
    // Recorded once the popup has fully opened, not when it begins to.
    Account().offerwall.SetShown();
    CMenuBase::MenuOpenEnd();
}

void CFreeGoldCoinsMenu::MenuCloseEnd() {
    // The loop never ends by itself, so without this it would go on after closing.
    raysSpinTween.Kill();
    buttonTween->Stop();
    bonus->StopCountdown();
    CMenuBase::MenuCloseEnd();
}

void CFreeGoldCoinsMenu::OnButton() {
    COfferWall& offers = CBaseGame::Instance()->OfferWall();
    // Tested on each press, as the wall may have become unavailable while the popup was open.
    if (!offers.IsAvailable())
        return Explain("Menu.Shop.Offerwall.Popup.NotAvailable");
    CAnalytics::OpenOfferwall(EOfferwallSource::Popup);
    offers.ShowOfferwall();
}
