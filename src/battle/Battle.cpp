#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "run/CPlayerInfo.h"

CGameController& Game() { return *CGameController::Instance(); }
CLevelController& Level() { return *Game().LevelController; }
CPlayerInfo& Run() { return *Game().PlayerInfo; }
