#pragma once
#include "data/ids/ESceneId.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/scene/Scenes.h"
#include <functional>

class CConfigScene;

// Every way from one scene to the next. Between two of them lies an empty one, where the last one's rest is cleared
// away. A new way ends the one that is still being gone.
class CSceneManager final : public CExtendedBehaviourBase {
    DESCRIBED(CSceneManager)

public:
    // The scene that is current, or on its way already. Null before the first one and for scenes without a record.
    const CConfigScene* ActiveScene() const { return activeScene; }
    void SetActiveScene(ESceneId id);

    // Behind the loading screen
    void LoadMainMenu(std::function<void()> onLoadingScreenOpened = nullptr); // the account is asked for first
    void LoadMission(ESceneId scene); // its loadout lies in CBaseGame::PersistentPlayerInfo
    CEvent<> OnGameLoaded;            // a mission has begun

    // For the connecting screen, which shows by itself how far they are
    SceneLoad LoadMainMenuFromConnecing();
    SceneLoad LoadTutorial();

    void LoadConnectingScreen(); // begins the start anew, whatever is open
    void LoadBlankScreen();

    // Crates are opened beside the main menu.
    void LoadCrateScene(std::function<void()> onComplete, std::function<void()> onFailed = nullptr);
    void CrateSceneActive(bool state); // false: the main menu is shown again

private:
    void CancelSceneChange();
    template <class F> auto ForThisSceneChange(F call); // the same call, which does nothing once another way has begun
    void Cover(std::function<void()> covered);
    SceneLoad Load(ESceneId scene, bool showsGameInfo);
    void AskForAccount(std::function<void()> onLoadingScreenOpened);
    Routine DoLoadMainMenu();
    Routine DoLoadMission(ESceneId scene);
    Routine DoLoadCrateScene(std::function<void()> onComplete, std::function<void()> onFailed);

    const CConfigScene* activeScene = nullptr;
    RoutineHandle steps;
    int way = 0;
};
