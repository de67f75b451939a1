#include "menus/map/CMapMenu.h"
#include "account/CLocalUserInfo.h"
#include "menus/main/CMainMenu.h"
#include "menus/map/CBattleStarter.h"
#include "net/records/CTransportUserInfo.h"

DESCRIBE(CMapMenu, CVandTabContent)
    HANDLERS(button_Battle)
END

void CMapMenu::Resolve(const CTransportUserInfo& record, std::function<void()> onComplete) {
    CLocalUserInfo& account = Account();
    account.scrap = record.scrap;
    account.lootCrateIndex = record.lootCrateIndex;
    account.playerProgress.Replace(record.playerProgress, account.playerProgress.SwipeSeen);
    onComplete();
}

void CMapMenu::button_Battle() {
    CMainMenu::Instance()->BattleStarter().StartBattle(false, EArenaEvent::Standard, EArenaLeague::None);
}
