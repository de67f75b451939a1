#include "menus/packs/CBonusPackManager.h"
#include "account/CLocalUserInfo.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/map/CMapMenu.h"
#include "menus/packs/CBonusPackMenuBase.h"
#include "platform/scene/Time.h"
#include <algorithm>

DESCRIBE(CBonusPackManager::SBonusPack)
    FIELDS(productId, menu)
END
DESCRIBE(CBonusPackManager, CExtendedBehaviour)
    FIELDS(packs)
END

static bool IsMapIdle() {
    CMainMenu& menu = *CMainMenu::Instance();
    const auto* map = menu.GetMenu<CMapMenu>();
    return map && map->IsOpened() && !map->SwitchAnimationRunning && !menu.IsShowingRewards() &&
           !menu.IsOfferComing() && !menu.IsPageCovered();
}

CBonusPackMenuBase* CBonusPackManager::MenuOf(const SBonusPack& pack) const {
    return dynamic_cast<CBonusPackMenuBase*>(CMainMenu::Instance()->MainMenuManager()->GetMenu(pack.menu));
}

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
    if (!popUp.IsRunning() && FindReady())
        popUp = StartRoutine(PopUpWhenIdle());
}

Routine CBonusPackManager::PopUpWhenIdle() {
    constexpr float minIdle = 0.5f; // let the player see the map first, and a chapter that was just unlocked
    for (float idle = 0; idle < minIdle; idle = IsMapIdle() ? idle + Time::Delta() : 0)
        co_await NextFrame();
    const SBonusPack* pack = FindReady();
    if (CBonusPackMenuBase* menu = pack ? MenuOf(*pack) : nullptr)
        menu->PopUp();
}
