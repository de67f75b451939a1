/*
 * Keeps a list of offer ids and one current id, and shows the card for that id. Refresh gets a new
 * list from the subclass through Find, Cycle moves along the list after a slide, and both end in
 * Show, which updates arrows and dots before the subclass draws. Buy sets isBuying, which blocks
 * refreshing, cycling and further purchases until EndPurchase clears it and refreshes.
 */
#include "menus/shop/COfferCardBase.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CUiCarousel.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/rewards/CRewardClaims.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include <algorithm>

DESCRIBE(COfferCardBase, CExtendedBehaviour)
    FIELDS(offerTransform, cycleLeftBtn, cycleRightBtn, cycleButtonsCG, carousel)
    ATTRIBUTES(NEEDED(cycleLeftBtn, cycleRightBtn, cycleButtonsCG, carousel))
END

void COfferCardBase::Init() {
    CButtonDebugger::OnClickAddListener(cycleLeftBtn.Get(), Bind(this, [this] { Cycle(false); }));
    CButtonDebugger::OnClickAddListener(cycleRightBtn.Get(), Bind(this, [this] { Cycle(true); }));
}

void COfferCardBase::Refresh() {
    if (isBuying)
        return;
    // The position is taken from the old list, before it is cleared. With offers 11, 12, 13 and 12
    // shown, it is 1; if 12 then disappears, position 1 holds 13.
    const auto index = std::ranges::find(offered, current) - offered.begin();
    offered.clear();
    Find(offered);
    if (offered.empty())
        return Show(0);
    if (Contains(offered, current))
        return Show(current);
    // The next offer has moved up.
    const auto next = static_cast<size_t>(index);
    // If the last offer has gone, its position is past the end, so the card goes back to the first
    // one.
    Show(offered[next < offered.size() ? next : 0]);
}

void COfferCardBase::SwitchTo(int offer) {
    if (Contains(offered, offer))
        Show(offer);
}

void COfferCardBase::Show(int offer) {
    current = offer;
    GetObject().SetActive(offer != 0);
    OnShown(offer != 0);
    if (offer == 0)
        return;
    const int count = static_cast<int>(offered.size());
    CExtension::SetEnableCanvas(*cycleButtonsCG, count > 1);
    carousel->Init(count, true);
    if (count > 1)
        carousel->SwitchTo(static_cast<int>(std::ranges::find(offered, offer) - offered.begin()));
    Draw(offer);
}

void COfferCardBase::Cycle(bool up) {
    if (slide.IsRunning() || isBuying || offered.size() < 2)
        return;
    slide.Play(Card(), up, [this, up] {
        const size_t count = offered.size();
        if (count == 0)
            return; // all offers have ended meanwhile
        const auto index = static_cast<size_t>(std::ranges::find(offered, current) - offered.begin());
        // Adding count - 1 steps back without going below zero in unsigned arithmetic: from index
        // 0 of 3, (0 + 2) % 3 gives 2.
        Show(offered[(index + (up ? 1 : count - 1)) % count]);
    });
}

void COfferCardBase::Buy(CShop::SOrder order, std::function<void(const CValidatePurchaseResponse*)> onSold) {
    if (isBuying || slide.IsRunning() || current == 0 || CRewardClaims::IsCrateComing())
        return;
    isBuying = true;
    // Only a failure ends the purchase by itself. onSold has to call EndPurchase, or the card
    // stays locked.
    order.onServerValidation = Bind(this, std::move(onSold));
    order.onFail = Bind(this, [this] { EndPurchase(); });
    CBaseGame::Instance()->Shop().BuyForRealMoney(static_cast<EProductId>(current), std::move(order));
}

void COfferCardBase::EndPurchase() {
    // Must be cleared first, because Refresh returns at once while it is set.
    isBuying = false;
    Refresh();
}
