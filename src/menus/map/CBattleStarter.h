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

// Starts a battle from the main menu: checks the conditions, takes the energy and requests the run from the server.
// Each main menu has one, which starts one battle.
class CBattleStarter {
public:
    // `shownPrice`: where the price is displayed, if not on the battle button.
    void StartBattle(bool isHeroMode, EArenaEvent arenaEvent, EArenaLeague league, Transform* shownPrice = nullptr);
    // Training with a champion or gun that the player doesn't own. Free, and unknown to the server.
    void TryChamp(EChampionId id);
    void TryGun(EItemId id);
    bool IsLeaving() const { return isLeaving; } // true from the press on

private:
    void RequestBattle(bool isHeroMode, EArenaEvent event, EChapterId chapter, int price, Transform* shownPrice);
    void OnStartBattleResponse(const CStartBattleResponse& response, bool isHeroMode, EArenaEvent event,
                               EChapterId chapter);
    std::shared_ptr<CInitialPlayerInfo> GetTestPlayerInfo(EChampionId overrideChamp, EItemId overrideGun);
    void GoToTraining(std::shared_ptr<CInitialPlayerInfo> playerInfo);
    void Leave(EChapterId chapter, bool playAd);
    // Loads the chapter's bundles if they are missing, and its scene as soon as the screen is covered.
    static Routine GoToGame(AsyncResult<> isCovered, EChapterId chapter, bool playAd);

    // Prevents a second start, which would cost energy again. Blocking the input isn't enough: others may unblock it.
    bool isLeaving = false;
    AsyncResult<> covered; // done when the transition covers the menu
};
