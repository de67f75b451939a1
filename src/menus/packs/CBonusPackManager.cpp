/*
 * Decides which bonus packs show their icon and which one opens by itself. SetPacks tells each
 * pack's menu whether its offer is running, then starts a routine that waits for its turn and
 * opens the first ready pack. The menus call SetPacks again when an offer changes or runs out.
 */
#include "menus/packs/CBonusPackManager.h"
#include "account/CLocalUserInfo.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/packs/CBonusPackMenuBase.h"
#include <algorithm>

DESCRIBE(CBonusPackManager::SBonusPack)
    FIELDS(productId, menu)
END
DESCRIBE(CBonusPackManager, CExtendedBehaviour)
    FIELDS(packs)
END

CBonusPackMenuBase* CBonusPackManager::MenuOf(const SBonusPack& pack) const {
    return dynamic_cast<CBonusPackMenuBase*>(CMainMenu::Instance()->MainMenuManager()->GetMenu(pack.menu));
}

// Has comes first, so At is only reached for an existing offer. At the exact expiration time the
// offer is already over.
bool CBonusPackManager::IsOffered(const SBonusPack& pack) const {
    const auto& offers = Account().specialOffers.offers;
    return offers.Has(pack.productId) && ServerNow() < offers.At(pack.productId).expirationTime;
}

const CBonusPackManager::SBonusPack* CBonusPackManager::FindReady() const {
    const auto found = std::ranges::find_if(packs, [&](const SBonusPack& pack) {
        return IsOffered(pack) && Account().specialOffers.offers.At(pack.productId).ReadyToPopUp();
    });
    return found == packs.end() ? nullptr : &*found;
}

void CBonusPackManager::SetPacks() {
    for (const SBonusPack& pack : packs)
        if (CBonusPackMenuBase* menu = MenuOf(pack))
            menu->Activate(IsOffered(pack));
    // While one routine waits, further calls don't queue a second pop-up.
    if (!popUp.IsRunning() && FindReady())
        popUp = StartRoutine(PopUp());
}

Routine CBonusPackManager::PopUp() {
    co_await CMainMenu::Instance()->WaitForTurn(ETurn::Pack);
    // Searched again, since the offer that started the routine may have ended during the wait.
    const SBonusPack* pack = FindReady();
    if (CBonusPackMenuBase* menu = pack ? MenuOf(*pack) : nullptr)
        menu->PopUp();
}
