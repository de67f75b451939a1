/*
 * Shows how many battle passes were purchased and the total bonus they give, read from the account
 * at each refresh.
 */
#include "menus/boosters/CBoostersBattlePassBar.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Text.h"

DESCRIBE(CBoostersBattlePassBar, CExtendedBehaviour)
    FIELDS(number, percentage)
    ATTRIBUTES(NEEDED(number, percentage))
    HANDLERS(ShowInfo)
END

void CBoostersBattlePassBar::Refresh() {
    number->SetText(ToText(Account().battlePass.PurchasedCount) + "x");
    // The share is a fraction: 0.125 becomes 12.5, which rounds to the even 12.
    percentage->SetText(ToText(RoundHalfEven(Account().boosters.BattlePassTotalPercentage() * 100)) + "%");
}

void CBoostersBattlePassBar::ShowInfo() { Explain("Menu.Boosters.BattlePassBonus.Tooltip", {2, 20}); }
