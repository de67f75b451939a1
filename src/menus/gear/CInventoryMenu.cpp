#include "menus/gear/CInventoryMenu.h"
#include "menus/models/CHeroRender.h"

DESCRIBE(CInventoryMenu, CVandTabContent)
    FIELDS(heroRender)
END

void CInventoryMenu::Init(CVandTabsMenu* pMenu, int pIndex) {
    heroRender->Init();
    CVandTabContent::Init(pMenu, pIndex);
}

void CInventoryMenu::Open() {
    CVandTabContent::Open();
    heroRender->SetChamp();
    heroRender->SetActive(true);
}

void CInventoryMenu::Close() {
    CVandTabContent::Close();
    heroRender->SetActive(false);
}
