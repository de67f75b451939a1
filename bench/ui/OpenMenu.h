#pragma once
#include "bench/Await.h"
#include <functional>

class CAccount;
class CMainTabs;
struct CTransportUserInfo;

void Run(int frames);
// Opens the main menu with all models, as a player who has unlocked all chapters.
CMainTabs& OpenMenu(const std::function<void(CTransportUserInfo&)>& change = {});
// Signs in at the local server, after changing the player's account there.
void SignIn(const std::function<void(CAccount&)>& prepare = {});
// Opens the main menu as an advanced player, signed in at the local server, which fills all pages.
CMainTabs& OpenSignedIn();
