#include "app/CSceneManager.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IMainMenu.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CResources.h"
#include "data/records/CConfigScene.h"
#include "engine/seasons/CSeasonManager.h"
#include "platform/animation/Tweens.h"
#include "pools/CPoolHolder.h"

DESCRIBE(CSceneManager, CExtendedBehaviourBase)
END

static CBaseGame& Root() { return *CBaseGame::Instance(); }
static const std::string& NameOf(ESceneId id) { return CResources::GetSceneConfig(id)->sceneName; }

void CSceneManager::SetActiveScene(ESceneId id) { activeScene = CResources::GetSceneConfig(id); }

void CSceneManager::LoadBlankScreen() {
    if (IMainMenu* menu = IMainMenu::Current())
        menu->OnUnload();
    SetActiveScene(ESceneId::Blank);
    Root().Pool().Reset();
    Root().PersistentMenuManager().CloseAllSpecialMenus();
    Scenes::LoadAsync(NameOf(ESceneId::Blank)).Done().Add(Bind(this, [] {
        Root().TimeHandler().SetTargetTimescale(1);
        Root().TimeHandler().ResetIntro();
    }));
}

void CSceneManager::LoadConnectingScreen() {
    LoadBlankScreen();
    SetActiveScene(ESceneId::ConnectingScreen);
    Root().SeasonManager()->Clear();
    Scenes::Load(NameOf(ESceneId::ConnectingScreen));
}

SceneLoad CSceneManager::LoadMainMenuFromConnecing() {
    LoadBlankScreen();
    SetActiveScene(ESceneId::MainMenu);
    return Scenes::LoadAsync(NameOf(ESceneId::MainMenu));
}

SceneLoad CSceneManager::LoadTutorial() {
    LoadBlankScreen();
    SetActiveScene(ESceneId::Tutorial);
    return Scenes::LoadAsync(NameOf(ESceneId::Tutorial));
}

void CSceneManager::LoadMainMenu(std::function<void()> pOnLoadiungScreenOpened) {
    if (pOnLoadiungScreenOpened)
        pOnLoadiungScreenOpened();
    LoadMainMenuFromConnecing();
}

void CSceneManager::LoadMission(ESceneId pScene) {
    LoadBlankScreen();
    SetActiveScene(pScene);
    Scenes::LoadAsync(NameOf(pScene)).Done().Add(Bind(this, [this] { OnGameLoaded.Invoke(); }));
}

void CSceneManager::LoadCrateScene(std::function<void()> onComplete) {
    Scenes::LoadAsync(NameOf(ESceneId::CrateOpening), true).Done().Add(Bind(this, std::move(onComplete)));
}

void CSceneManager::CrateSceneActive(bool pState) {
    SetActiveScene(pState ? ESceneId::CrateOpening : ESceneId::MainMenu);
    Scenes::SetActive(activeScene->sceneName);
}
