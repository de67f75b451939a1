#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EErrorState.h"
#include "engine/AsyncResult.h"
#include "platform/scene/Routine.h"

class CInitialPlayerInfo;
class CStartBattleResponse;
class Transform;
enum class EChapterId : int32_t;
enum class EItemId : int32_t;

// Hands the player over to a battle: asks whether he may fight, takes the energy, and lets the server name the run.
// One visit of the main menu has one, and starts one battle.
class CBattleStarter {
public:
    // `shownPrice`: where the player has read what it costs, if not on the battle button.
    void StartBattle(bool isHeroMode, EArenaEvent arenaEvent, EArenaLeague league, Transform* shownPrice = nullptr);
    // To try out what isn't owned yet: costs nothing, and the server doesn't know of it.
    void TryChamp(EChampionId id);
    void TryGun(EItemId id);

private:
    void AskForBattle(bool isHeroMode, EArenaEvent event, EChapterId chapter, int price, Transform* shownPrice);
    void OnStartBattleResponse(const CStartBattleResponse& response, bool isHeroMode, EArenaEvent event,
                               EChapterId chapter);
    std::shared_ptr<CInitialPlayerInfo> GetTestPlayerInfo(EChampionId overrideChamp, EItemId overrideGun);
    void GoToTraining(std::shared_ptr<CInitialPlayerInfo> playerInfo);
    void Leave(EChapterId chapter, bool playAd);
    static Routine GoToGame(AsyncResult<> isCovered, EChapterId chapter, bool playAd);

    bool isLeaving = false; // others may release the input meanwhile, and a second run would be paid
    AsyncResult<> covered;  // the transition hides the menu
};
