#pragma once

class CGameController;
class CLevelController;
class CPlayerInfo;

// The way to the battle, for whoever lives in one. Who may also stand elsewhere asks Battlefield.h.
CGameController& Game();
CLevelController& Level();
CPlayerInfo& Run();
