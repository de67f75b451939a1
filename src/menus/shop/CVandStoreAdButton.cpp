/*
 * Ties a shop card to the uses left for one ad type: the button is available as long as that
 * number isn't 0, so the -1 that is shown as unlimited passes too, and the texts are rewritten
 * only when the number or the language changes.
 */
#include "menus/shop/CVandStoreAdButton.h"
#include "account/CLocalUserInfo.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"

DESCRIBE(CVandStoreAdButton, CVandStoreButton)
    FIELDS(adType)
END

constexpr int unlimited = -1;

bool CVandStoreAdButton::SwitchFunc() const { return Account().remainingAds[adType].UsesRemaining != 0; }

void CVandStoreAdButton::SetAppearance() {
    const int uses = Account().remainingAds[adType].UsesRemaining;
    if (shownUses.Changes(uses)) {
        const CTranslation& texts = *CTranslation::Instance();
        Price->SetText(texts.GetText("Menu.Shop.AdButton.Remaining") +
                       (uses == unlimited ? texts.GetText("Menu.Ads.Unlimited") : ToText(uses)));
        Title->SetText(Offers::TitleOf(ProductId));
    }
    Refresh();
}
