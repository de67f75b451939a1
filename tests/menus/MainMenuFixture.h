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

// The real main menu of a player in chapter 3.
class MainMenuFixture : public testing::Test {
protected:
    MainMenuFixture();

    static CTransportUserInfo HuntersRecord();
    void Open();
    // At the local server. `prepare` changes the account before the game receives it.
    void SignIn(const std::function<void(CAccount&)>& prepare = {});
    void SignInAsAdvanced();
    void Change(const std::function<void(CAccount&)>& change); // the account on the server
    CTransportUserInfo Fetch();                                // the account, from the server
    void Skip(int64_t seconds);                                // on the server's clock
    void WaitUntilIdle(); // until no request and no animation of results is running
    void SkipCrate();     // if one is being opened
    // Closes the app and signs in again with the same device. `account` is invalid afterwards; use
    // Account().
    void Restart();
    void Reconnect(); // as the connecting screen does after an error
    // Waits until all animations have ended. Then the menu must show the balances of the server, without unclaimed
    // rewards or pending changes.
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
