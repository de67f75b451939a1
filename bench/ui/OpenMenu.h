#pragma once
#include "bench/Await.h"
#include <functional>

class CMainTabs;
struct CTransportUserInfo;

void Run(int frames);
// Opens the main menu with all models, as a player who has unlocked all chapters.
CMainTabs& OpenMenu(const std::function<void(CTransportUserInfo&)>& change = {});
void SignIn(); // at the local server
// The same, signed in at the local server, which fills all pages.
CMainTabs& OpenSignedIn();
