/*
 * Offers a bonus item in exchange for a rewarded ad. Set shows the offer in the cell that suits
 * the item, OnPress asks the host to play the ad, and Claim adds the item to the account. The
 * claimed flag and the optional reward decide whether a tap or a callback still counts; Unset
 * clears both. Init must run first, as it stores the components and positions that the others use.
 */
#include "menus/crates/CCrateRewardForAd.h"
#include "account/CLocalUserInfo.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateRecapitulationItem.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "services/EAdSources.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CCrateRewardForAd, Component)
    FIELDS(shortItem, longItem, buttonCanvasGroup, longCheckmark, shortCheckmark)
    ATTRIBUTES(NEEDED(shortItem, longItem, buttonCanvasGroup, longCheckmark, shortCheckmark))
END

void CCrateRewardForAd::Init() {
    canvasGroup = Get<CanvasGroup>();
    shortCG = shortItem->Get<CanvasGroup>();
    longCG = longItem->Get<CanvasGroup>();
    pulseTween = InChildren<CTweener>(true);
    // Stored before anything moves, since SetClaimed returns the cells to these positions for each
    // new offer.
    shortOriginalPosition = shortItem->GetTransform().LocalPosition();
    longOriginalPosition = longItem->GetTransform().LocalPosition();
    btn = Get<Button>();
    btn->clicked.Add(Bind<&CCrateRewardForAd::OnPress>(this));
}

void CCrateRewardForAd::Set(const std::optional<CTransportRewardItem>& item) {
    claimed = false;
    reward = item;
    taps.OnOffered(); // the player may still tap as fast as while opening the crate
    CExtension::SetEnableCanvas(*canvasGroup, item.has_value());
    if (!item)
        return;
    // Undoes the look of an earlier claim. It also stops the pulse, so Pulse(true) has to follow
    // it.
    SetClaimed(false);
    Pulse(true);
    const bool isLong = CCrateRecapitulationItem::IsWeapon(*item);
    CExtension::SetEnableCanvas(*longCG, isLong);
    CExtension::SetEnableCanvas(*shortCG, !isLong);
    (isLong ? longItem : shortItem)->Set(*item, Format("{0}x", RewardLook::PartsIn(item->transportItemReward)));
}

void CCrateRewardForAd::Pulse(bool state) {
    if (pulseTween)
        pulseTween->SetTweening(state);
}

void CCrateRewardForAd::OnPress() {
    if (taps.AreRepeated())
        return taps.OnOffered(); // the player taps to leave the crate: ignore all taps until a pause
    if (claimed || !reward)
        return;
    IBattleHost& host = BattleHost();
    if (!host.IsRewardedReady())
        return Explain("Dialog.AdCantBeLoaded");
    host.TryPlayRewarded(EAdSources::CrateBonusItem, Bind<&CCrateRewardForAd::Claim>(this), [] {});
}

void CCrateRewardForAd::Claim() {
    // The ad ends later than the tap, so the offer may be claimed or withdrawn by then. The test
    // also keeps a repeated callback from adding the item twice.
    if (claimed || !reward)
        return;
    Account().items.AddItem(reward->itemId, reward->transportItemReward.addedParts);
    claimed = true;
    SetClaimed(true);
    Pulse(false);
}

// The claimed item moves to the middle, because the button beside it disappears.
void CCrateRewardForAd::SetClaimed(bool state) {
    CExtension::SetEnableCanvas(*buttonCanvasGroup, !state);
    if (!state)
        Pulse(false);
    CExtension::SetEnableCanvas(*longCheckmark, state);
    CExtension::SetEnableCanvas(*shortCheckmark, state);
    auto move = [state](CCrateRecapitulationItem& cell, Vec3 original) {
        Transform& transform = cell.GetTransform();
        // Only x and z become 0; the height is kept. Both cells move, though only one of them is
        // visible.
        transform.SetLocalPosition(state ? Vec3{0, transform.LocalPosition().y, 0} : original);
    };
    move(*shortItem, shortOriginalPosition);
    move(*longItem, longOriginalPosition);
}

void CCrateRewardForAd::Unset() {
    claimed = false;
    // Without a reward, later taps and late ad callbacks do nothing.
    reward.reset();
    Pulse(false);
}
