/*
 * Opens the unlocked tabs of the main menu one after another and saves a picture of each page.
 * Visit() calls itself for pages with tabs of their own, and TakePicture() waits until a page has
 * settled. Take() needs an existing main menu and returns to the map at the end.
 */
#include "tests/content/sessions/PageScreenshots.h"
#include "account/CLocalUserInfo.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "platform/core/Enum.h"
#include "platform/device/Window.h"
#include "platform/render/Render.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"

static Routine TakePicture(std::string path) {
    constexpr float untilAllHasCome = 1.5f;
    constexpr int drawn = 3;
    co_await RealSeconds(untilAllHasCome);
    // Keeps the window visible for some frames, so that the picture shows the page as drawn now.
    for (int i = 0; i < drawn; i++) {
        Window::SetVisible(true);
        co_await NextFrame();
    }
    Render::SaveScreenshot(path);
}

static Routine Visit(CVandTabsMenu* menu, std::string name) {
    for (size_t i = 0; i < menu->Tabs().size(); i++) {
        const CVandTabsMenu::TabData& tab = menu->Tabs()[i];
        if (tab.Locked || !tab.Content || tab.Content->IsLocked())
            continue;
        const bool isOuter = dynamic_cast<CMainTabs*>(menu);
        // Only the outer tabs follow EPage; inner ones are numbered from 0, as in "Map-0.png".
        const std::string own = isOuter ? name + EnumName(static_cast<CMainTabs::EPage>(i)) : name + ToText(i);
        // The detail page needs a champion to show, so it gets a fixed one.
        if (auto* champion = dynamic_cast<CChampionDetailMenu*>(tab.Content.Get()))
            champion->SetAndSwitchToThis(EChampionId::Champ1YoungPriest, CChampionsMenu::EBackButtonBehaviour::Default);
        else
            tab.Content->SwitchToThis(false);
        if (auto* inner = dynamic_cast<CVandTabsMenu*>(tab.Content.Get()); inner && !inner->Tabs().empty())
            co_await Visit(inner, own + "-");
        else
            co_await TakePicture(own + ".png");
    }
}

Routine PageScreenshots::Take(std::string folder) {
    Account().battlePass.LastSeenTime = ServerNow(); // otherwise its offer opens and covers all later pages
    CMainTabs* pages = CMainMenu::Instance()->MainTabs();
    co_await Visit(pages, folder + "/");
    pages->Open(CMainTabs::EPage::Map, false);
}
