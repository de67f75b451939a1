#pragma once
#include "data/ids/ESceneId.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/scene/Scenes.h"
#include <functional>

class CConfigScene;

// Changes scenes. Each change passes through a blank scene, in which everything left by the old one is freed. A new
// change cancels the running one.
class CSceneManager final : public CExtendedBehaviourBase {
    DESCRIBED(CSceneManager)

public:
    // The current scene, or the one that is being loaded. Null before the first scene, and for scenes without a config.
    const CConfigScene* ActiveScene() const { return activeScene; }
    void SetActiveScene(ESceneId id);

    // Behind the loading screen
    void LoadMainMenu(std::function<void()> onLoadingScreenOpened = nullptr); // requests the account first
    void LoadMission(ESceneId scene); // the loadout is in CBaseGame::PersistentPlayerInfo
    CEvent<> OnGameLoaded;            // a battle has started

    // For the connecting screen, which shows the progress itself
    SceneLoad LoadMainMenuFromConnecing();
    SceneLoad LoadTutorial();

    void LoadConnectingScreen(); // restarts the game from any scene
    void LoadBlankScreen();

    // The crate scene is loaded in addition to the main menu.
    void LoadCrateScene(std::function<void()> onComplete, std::function<void()> onFailed = nullptr);
    void CrateSceneActive(bool state); // false: shows the main menu again

private:
    void CancelSceneChange();
    // wraps a callback so that it does nothing after a new scene change has started
    template <class F> auto ForThisSceneChange(F call);
    void ShowLoadingScreen(std::function<void()> shown);
    SceneLoad Load(ESceneId scene, bool showsGameInfo);
    void RequestAccount(std::function<void()> onLoadingScreenOpened);
    Routine DoLoadMainMenu();
    Routine DoLoadMission(ESceneId scene);
    Routine DoLoadCrateScene(std::function<void()> onComplete, std::function<void()> onFailed);

    const CConfigScene* activeScene = nullptr;
    RoutineHandle steps;
    int sceneChange = 0;
};
