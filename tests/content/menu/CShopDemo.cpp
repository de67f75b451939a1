#include "tests/content/menu/CShopDemo.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"

DESCRIBE(CShopDemo, CExtendedBehaviour)
    HANDLERS(Open, button_Midnight, button_Offerwall)
END

void CShopDemo::Open() {
    Account().lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
    // A player who seems about to leave, has watched no ad yet, and has room for more energy.
    CDemoServer::Current()->OpenMenu([](CAccount& account) {
        CTransportUserInfo& info = account.info;
        info.churnPredictionState = EChurnPredictionState::Active;
        info.nextFreeChestTime = 0;
        info.energy = 6;
        std::erase_if(info.items,
                      [](const STransportItem& item) { return CConfigGameValues::items().IsItemPremium(item.id); });
        std::erase_if(info.champions, [](const STransportChampion& champion) {
            return CConfigGameValues::champions()[champion.id]->price.IsPremium();
        });
        info.dailyDeals.deals.clear(); // they can hold parts of the premium weapons; the server rolls new ones
    });
}

void CShopDemo::button_Midnight() {
    if (const int64_t left = Account().dailyDeals.ValidUntil - ServerNow() - 150; left > 0)
        CDemoServer::Current()->Skip(left);
}

void CShopDemo::button_Offerwall() {
    CDemoServer::Current()->Change([](CAccount& account) {
        account.info.offerwall.rewards.push_back({120, 1, "first"});
        account.info.offerwall.rewards.push_back({300, 1.5f, "second"});
    });
    CDemoServer::Current()->Fetch();
}
