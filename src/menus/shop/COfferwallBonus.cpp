/*
 * Shows the multiplier and the remaining time of the current bonus event, or hides the whole panel
 * if there is none or its end has passed. SetBonusVisual also runs when the countdown expires, so
 * the panel then hides or takes up another event.
 */
#include "menus/shop/COfferwallBonus.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/CValueFormatter.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "services/COfferWall.h"

DESCRIBE(COfferwallBonus, CExtendedBehaviour)
    FIELDS(bonusMultiplier, bonusCountdown)
    ATTRIBUTES(NEEDED(bonusMultiplier, bonusCountdown))
END

void COfferwallBonus::SetBonusVisual() {
    const COfferWall::COfferwallEvent* event = CBaseGame::Instance()->OfferWall().GetCurrentOfferwallEvent();
    const bool isOn = event && event->End() > ServerNow();
    CExtension::SetEnableCanvas(*CachedCanvasGroup(), isOn);
    if (!isOn)
        return countdown.Stop();
    // The multiplier is kept in percent: 150 is shown as 1.5x and 200 as 2x.
    bonusMultiplier->SetText(Format("{0:0.#}x", static_cast<float>(event->RewardMultiplier) / 100));
    countdown.Start(
        *this, {.end = event->End(),
                .margin = 0,
                .onTick = [this](int64_t left) { bonusCountdown->SetText(CValueFormatter::FormatTime(left, true)); },
                .onExpired = [this] { SetBonusVisual(); }});
}
