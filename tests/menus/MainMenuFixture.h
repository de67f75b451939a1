#pragma once
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/CStatusBar.h"
#include "net/client/CServerHits.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"
#include <gmock/gmock.h>

struct CAccount;

// The real main menu, open before a player of chapter 3.
class MainMenuFixture : public testing::Test {
protected:
    MainMenuFixture();
    ~MainMenuFixture() override;

    static CTransportUserInfo HuntersRecord();
    void Open();
    void SignIn();                                             // at the server inside the game
    void Change(const std::function<void(CAccount&)>& change); // what the server holds of him
    CTransportUserInfo Fetch();                                // that, to the phone
    void Skip(int64_t seconds);                                // of the server's time
    void WaitUntilIdle();                                      // until nothing is under way
    void SkipCrate();                                          // if one is being opened
    // Closes the app, whatever is under way, and signs in again with the same phone. `account` has ended; use
    // Account().
    void Restart();
    void BeginAnew(); // as the connecting screen does, to which an error leads
    // Once nothing flies any more, the phone shows what the server holds, that owes him nothing, and nobody waits.
    void ExpectEqualBalances();

    CMainMenu& Menu() { return *CMainMenu::Instance(); }
    CStatusBar& StatusBar() { return *Menu().StatusBar(); }
    CMainTabs& Pages() { return *Menu().MainTabs(); }
    static const std::string& TextOf(const Component& owner, std::string_view path) {
        return owner.GetTransform().Find(path)->GetObject().Get<Text>()->GetText();
    }

    TestWorld world;
    CLocalUserInfo& account;

private:
    void LoadBundles();
};
