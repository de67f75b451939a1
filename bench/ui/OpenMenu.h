#pragma once
#include "bench/Await.h"
#include <functional>

class CMainTabs;
struct CTransportUserInfo;

void Run(int frames);
// The main menu of somebody who has seen all chapters, with all its models there.
CMainTabs& OpenMenu(const std::function<void(CTransportUserInfo&)>& change = {});
void SignIn(); // at the server inside the game
// Signed in there, which fills all pages.
CMainTabs& OpenSignedIn();
