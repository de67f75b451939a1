#pragma once
#include <functional>

class CMainTabs;
struct CTransportUserInfo;

void Run(int frames);
void Await(const std::function<bool()>& done);
// The main menu of somebody who has seen all chapters, with all its models there.
CMainTabs& OpenMenu(const std::function<void(CTransportUserInfo&)>& change = {});
// Signed in at the server inside the game, which fills all pages.
CMainTabs& OpenSignedIn();
