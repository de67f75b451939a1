#pragma once
#include "app/CBaseGame.h"

// Short names for the code that starts the game and changes its scenes.
inline CBaseGame& Root() { return *CBaseGame::Instance(); }
inline CMenuManagerPersistent& Menus() { return Root().PersistentMenuManager(); }
