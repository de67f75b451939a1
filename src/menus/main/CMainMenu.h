#pragma once
#include "app/IMainMenu.h"
#include "engine/CSingleton.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/ETurn.h"
#include <unordered_map>

class CBattleStarter;
class CChapterDownloader;
class CClickBlocker;
class CGoToController;
class CMainMenuManager;
class CMainTaskbar;
class CMenuCameraPool;
class CMenuCumulativeMarker;
class CMenuEndTransition;
class CMenuMarkerController;
class CMenuModelManager;
class CRewardAnimationQueue;
class CStatusBar;
class CTrayIconBar;
class CTutorialMenuController;
class CVandParticles;
class CVandParticlesModule;
class Light;
enum class EMarkerStaticId : int32_t;
enum class EMenuMain : int32_t;
enum class EParticlesModuleID : int32_t;

// The root of the main menu, which gives access to its pages and shared parts. Instance() would create a menu if there
// is none, even in a battle: check IsNull() first. Parts that a scene leaves out are null.
class CMainMenu final : public CSingleton<CMainMenu>, public IMainMenu {
    DESCRIBED(CMainMenu)

public:
    static constexpr CSingletonAttribute singleton{false};
    static constexpr float DONWSAMPLE = 1; // factor for the resolution of rendered models

    CMainMenu();
    ~CMainMenu() override;

    // The page of this type at any depth below the main tabs, or null. The result is cached.
    template <class T> T* GetMenu() {
        auto [known, isNew] = tabCache.try_emplace(&TypeOf<T>());
        if (isNew && MainTabs())
            known->second = MainTabs()->GetContent<T>(true);
        return static_cast<T*>(known->second.Get());
    }
    CMainTabs* MainTabs() const { return mainTabs.Get(); }

    CStatusBar* StatusBar() const;
    CMainMenuManager* MainMenuManager() const;
    CMenuModelManager* ModelManager() const;
    CVandParticles* Particles() const;
    CVandParticlesModule* Particles(EParticlesModuleID kind) const; // null if the scene has no such particles
    CMenuEndTransition* MenuEndTransition() const;
    Light* Main3DLight() const;
    CClickBlocker* ClickBlocker() const;
    CTutorialMenuController* TutorialController() const;
    bool IsTutorialRunning() const;
    CGoToController* GoToController() const;
    CMenuMarkerController* MarkerController() const;
    CMenuCumulativeMarker* Marker(EMarkerStaticId id) const; // null if the scene has no such badge
    CMenuCameraPool* CameraPool() const;
    CTrayIconBar* TrayIconBar() const;
    CChapterDownloader* ChapterDownloader() const;
    CRewardAnimationQueue* RewardAnimationQueue() const;
    CBattleStarter& BattleStarter() const { return *battleStarter; }
    Canvas* MainCanvas() const;

    void PlaySound(uint32_t soundId);
    void HideTaskbar(bool hide);
    void SetMainMenuVisible(bool visible);
    void FadeFog(float targetStart, float targetEnd);
    void RefreshCanvas();
    void ShowQuitDialog();
    void OnInactivityReset();

    // For everything that appears by itself. See Turns.cpp.
    ETurn WhoseTurn(); // what is being shown, or comes next
    Routine WaitForTurn(ETurn turn);

    // Each opens something that the game asks after a crate, and returns true if it did. At most one opens. See
    // AfterCrate.cpp.
    void ShowOfferAfterCrate();
    bool OpenRateUsMenuIfReady();
    bool CloudSaveNagIfReady();
    bool OpenOfferwallIfReady();
    bool PlayInterestialAd();
    bool IsRateUsReady() const;

    // IMainMenu: shows changes of the account, see ShowAccountChanges.cpp.
    Component& Root() override { return *this; }
    void OnUnload() override;
    void OpenLastMenu() override;
    void ShowLevelUp(int lastSeen, int level, std::function<void()> done) override;
    void ShowExp(int level, int from, int to) override;
    void ShowCurrency(ECurrencyType type, int change, ECurrencyModificationSource source,
                      std::function<void()> done) override;
    void ShowProgress(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> done) override;
    void ClaimOfferwall(std::function<void()> done) override;
    void OnResolved(int newTrophies, int changePosition) override;
    bool IsShowingGains() override;
    int AnimationsLeft() const override;
    void ShowCrate(const CTransportReward& reward, ECurrencyModificationSource source,
                   std::function<void(bool)> done) override;
    void ShowGains(const CTransportReward& reward, ECurrencyModificationSource source,
                   const SRewardStarts& starts) override;
    void ShowBoosters(const std::vector<EBoosterId>& boosters, const SRewardStarts& starts) override;
    void OnRewardConfirmed(const CRewardSeenResponse& response) override;
    void BlockInput() override;
    void ReleaseInput() override;
    void HideMarkers() override;
    void RefreshMarkers(float delay) override;
    void ChooseSlot(std::span<const EEquipmentSlotId> slots, std::function<void(EEquipmentSlotId)> chosen) override;
    void PreloadModels(EChapterId chapter) override;

protected:
    void Init() override;
    void OnPause(bool isPaused) override;
    void OnDestroy() override;

private:
    void InitPieces();
    void InitPages();
    void OnLoadEnd();
    void TakeModelManager();
    Routine OpenLevelUp(int lastSeen, int level, std::function<void()> done);
    Routine OpenArenaProgress(int changePosition);
    bool IsPageCovered() const; // by a menu, an ad or a tutorial, or its input is blocked
    Routine OfferAfterLastCrate();
    bool OpenAfterCrate(EMenuMain menu);
    Routine DoFadeFog(float targetStart, float targetEnd);

    // authored
    Ref<CMainTabs> mainTabs;
    Ref<CStatusBar> statusBar;
    Ref<CMainMenuManager> mainMenuManager;
    Ref<SceneObject> modelManagerTemplate;
    Ref<CVandParticles> particles;
    Ref<CMenuEndTransition> menuEndTransition;
    Ref<Light> main3DLight;
    Ref<CClickBlocker> clickBlocker;
    Ref<CTutorialMenuController> tutorialController;
    Ref<CGoToController> goToController;
    Ref<CMenuMarkerController> markerController;
    Ref<CMenuCameraPool> cameraPool;
    Ref<CMainTaskbar> taskbar;
    Ref<CTrayIconBar> trayIconBar;
    Ref<Canvas> bgCanvas;
    float fogFadeTime = 0.3f;
    Curve fogFadeCurve = Curve::EaseInOut();

    std::unique_ptr<CBattleStarter> battleStarter;
    Ref<CMenuModelManager> modelManager;
    std::unordered_map<const Type*, Ref<CVandTabContent>> tabCache;
    RoutineHandle fogFadeRoutine;
    RoutineHandle offerAfterCrate;
};
