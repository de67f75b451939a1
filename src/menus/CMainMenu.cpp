#include "menus/CMainMenu.h"
#include "platform/sound/Sound.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CMainMenu, CSingleton<CMainMenu>)
    FIELDS(mainTabs, clickBlocker)
END

void CMainMenu::Init() {
    if (clickBlocker)
        clickBlocker->Init();
    if (mainTabs)
        mainTabs->Init(nullptr, 0);
}

CClickBlocker* CMainMenu::ClickBlocker() const { return clickBlocker.Get(); }

void CMainMenu::PlaySound(uint32_t soundId) { Sound::Post(soundId, &GetObject()); }
