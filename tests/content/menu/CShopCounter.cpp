/*
 * Opens the shop on an account stripped of its premium items and champions. Open and the offerwall
 * button edit the account on the server stage, while the midnight button only moves its clock.
 */
#include "tests/content/menu/CShopCounter.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "server/CAccount.h"
#include "tests/content/account/CServerStage.h"

DESCRIBE(CShopCounter, CExtendedBehaviour)
    HANDLERS(Open, button_Midnight, button_Offerwall)
END

static CServerStage& Server() { return *CServerStage::Current(); }

void CShopCounter::Open() {
    // Set before the menu is opened, so that the shop is already the last open menu by then.
    Account().lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
    // He seems about to leave, has watched no ad yet, and his purse has room.
    Server().OpenMenu([](CAccount& account) {
        CTransportUserInfo& info = account.info;
        info.churnPredictionState = EChurnPredictionState::Active;
        info.nextFreeChestTime = 0;
        info.energy = 6;
        std::erase_if(info.items,
                      [](const STransportItem& item) { return CConfigGameValues::items().IsItemPremium(item.id); });
        // The entry is dereferenced at once, so each champion's id must exist in the
        // configuration.
        std::erase_if(info.champions, [](const STransportChampion& hunter) {
            return CConfigGameValues::champions()[hunter.id]->price.IsPremium();
        });
    });
}

void CShopCounter::button_Midnight() {
    // Time only moves forward: 3600 seconds before the deals end it skips 3450, and within the
    // last 150 nothing.
    if (const int64_t left = Account().dailyDeals.ValidUntil - ServerNow() - 150; left > 0)
        Server().Skip(left);
}

void CShopCounter::button_Offerwall() {
    Server().Change([](CAccount& account) {
        account.info.offerwall.rewards.push_back({120, 1, "first"});
        account.info.offerwall.rewards.push_back({300, 1.5f, "second"});
    });
    Server().Fetch();
}
