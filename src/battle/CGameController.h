/*
 * Declares the root object that ties the managers of a battle scene to the run in progress. Init
 * builds the battle through protected steps, of which a subclass can replace InitRun. Afterwards
 * the run calls back through the IRunHost functions, while other code reaches the managers and
 * interface parts through the public references and getters. When the hero dies without an extra
 * life, CLevelController calls EndRun, and it calls CancelEnd when he is revived.
 */
#pragma once
#include "app/IRunningBattle.h"
#include "engine/CSingleton.h"
#include "engine/bundles/SBundleLink.h"
#include "run/IRunHost.h"
#include <functional>
#include <memory>
#include <string>

// Declarations are enough for the pointers and references below. Destroying the unique_ptr members
// needs the full types, which is why the destructor is defined in the source file.
class Canvas;
class CanvasGroup;
class CAbilityGenerator;
class CBossShowroomController;
class CCameraController;
class CCollisionsDetector;
class CEndBattleRequest;
class CEnemyManager;
class CEnemyMarkersController;
class CFloatingTextController;
class CLaserTrajectoryController;
class CLevelController;
class CMenuManagerIngame;
class CPlayer;
class CPlayerInfo;
class CPlayerReference;
class CPostProcessController;
class CProjectilesManager;
class CRoomControllerBase;
class CTopdownRender;
struct CTransportIngamePurchases;
class CUiBloodFx;
class CUiHealthBarController;
class CUiHighlightEffectController;
class CUiHud;
class CUiSuperItem;
class CVirtualJoystick;
class UiRoomChangeBlend;
enum class EAbilityId : int32_t;

// The root of a battle. It owns the managers and the state of the run, and sends the run's totals to the server.
class CGameController : public CSingleton<CGameController>, public IRunHost, public IRunningBattle {
    DESCRIBED(CGameController)

public:
    static constexpr CSingletonAttribute singleton{"Singletons/_GameController", false};

    // Creates the player reference and the ability generator, so that their getters can return
    // references even before Init.
    CGameController();
    ~CGameController() override;

    // Saved run, see RunSaving.cpp
    void Save(); // first credits the rewards that are still flying to the hero
    void ClearSave();
    void Load();
    void CollectPendingRewards(); // credits all rewards that are still flying to the hero
    // Ends the run: saved immediately, and again whenever an ad increases the reward.
    void EndRun(std::string source = "end screen", bool doubleCoins = false, bool doubleScrap = false,
                bool doubleXp = false);
    // Also called after an extra life was used, so it may come without an EndRun before it.
    void CancelEnd(); // the hero was revived
    void DoEndBattle(std::string source, bool doubleCoinsRewardSeen, bool doubleScrapRewardSeen,
                     bool doubleXpRewardSeen, std::function<void()> onComplete);
    CTransportIngamePurchases GetIngamePurchases() const;
    int GetCompletedRoomsCount() const;
    // CLevelController asks this one second after a death. If it is true, neither a revival nor a
    // menu follows.
    bool HasEnded() const { return hasEnded; }
    void UpdateFirstRunOfPlayerAnalytics();
    bool HavePerk(EPerkId perk) const override;
    int GetSkillLevel(ESkillId skill) const override; // starts at 1; 0: not owned
    // Hidden during cinematics, and shown again while one is paused. Does nothing without a
    // rootCanvasGroup.
    void SetActiveRootGameCanvas(bool state);

    // IRunHost
    EChapterId ChapterId() const override;
    std::vector<std::string> GetRoomsSaveData() const override;
    void SetRoomsSaveData(const std::vector<std::string>& texts) override;
    void HealPlayer(int amount) override;
    void OnExtraLiveUsed() override;
    void OnAbilityAdded(EAbilityId ability) override;

    // Counts from 0, so the last round of a chapter with 20 rooms is 19. Also 0 while there is no
    // level.
    int CurrentRound() const override;
    std::string DescribeEvent() const override;
    std::string DescribeRoom() const override;
    void SaveWithPurchases() override;

    // The interface parts are authored references and may be null in scenes without them.
    // CLevelController, for example, tests Hud, RoomChangeBlend and PostProcessController before
    // it uses them.
    CVirtualJoystick* MovementJoystick() const { return movementJoystick.Get(); }
    CUiHealthBarController* Healthbars() const { return healthbars.Get(); }
    CFloatingTextController* FloatingText() const { return floatingText.Get(); }
    CMenuManagerIngame* MenuManager() const { return menuManager.Get(); }
    CUiBloodFx* BloodScreen() const { return bloodScreen.Get(); }
    CUiHud* Hud() const { return hud.Get(); }
    CUiSuperItem* SuperItemUi() const { return superItemUi.Get(); }
    CUiHighlightEffectController* HighlightEffectsController() const { return highlightEffectsController.Get(); }
    CPostProcessController* PostProcessController() const { return postProcessController.Get(); }
    CEnemyMarkersController* EnemyMarkersController() const { return enemyMarkersController.Get(); }
    CLaserTrajectoryController* LasersTrajectoryController() const { return lasersTrajectoryController.Get(); }
    UiRoomChangeBlend* RoomChangeBlend() const { return roomChangeBlend.Get(); }
    CPlayer* PlayerTemplate() const; // loaded from its bundle at each call
    // Can be dereferenced from construction on, but its Player is null until the hero has spawned.
    CPlayerReference& PlayerReference() const { return *playerReference; }
    // Gets the run in Init, just before the level enters its first room.
    CAbilityGenerator& AbilityGenerator() const { return *abilityGenerator; }

    // FindManagers sets this and the five references below. It requires the level; test the others
    // before use.
    Ref<CLevelController> LevelController;
    Ref<CCameraController> CameraController;
    Ref<CTopdownRender> TopDownRenderer;
    Ref<CProjectilesManager> ProjectilesManager;
    Ref<CEnemyManager> EnemyManager;
    Ref<CCollisionsDetector> CollisionsDetector;
    // Set by InitBattle, which runs after the first room was entered. Null without a link or a
    // bundle manager.
    Ref<CBossShowroomController> BossShowroom;
    // The run in progress, owned here and set by InitRun. Null means that there is no run to play,
    // and Init then leaves for the main menu.
    std::unique_ptr<CPlayerInfo> PlayerInfo;

protected:
    // Runs the four steps declared below in their order, with the level's own Init between
    // InitInterface and InitBattle.
    void Init() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;

    // authored
    Ref<CVirtualJoystick> movementJoystick;
    Ref<CUiHealthBarController> healthbars;
    Ref<CFloatingTextController> floatingText;
    Ref<CMenuManagerIngame> menuManager;
    Ref<CUiBloodFx> bloodScreen;
    Ref<CUiHud> hud;
    Ref<CUiHighlightEffectController> highlightEffectsController;
    Ref<CPostProcessController> postProcessController;
    Ref<CEnemyMarkersController> enemyMarkersController;
    Ref<CLaserTrajectoryController> lasersTrajectoryController;
    Ref<UiRoomChangeBlend> roomChangeBlend;
    // A BundleId of 0 means that the battle has no showroom.
    SBundleLink bossShowroomLink;
    SBundleLink playerTemplateLink;
    Ref<Canvas> rootGameCanvas;
    Ref<CanvasGroup> rootCanvasGroup;
    Ref<CUiSuperItem> superItemUi;

    // The steps of Init; demonstration scenes may leave some out.
    void FindManagers();
    // A replacement must set PlayerInfo, or Init returns to the main menu.
    virtual void InitRun();
    void InitInterface();
    void InitBattle();

private:
    void OnRoomChanged(CRoomControllerBase* room);
    void SwitchOff();
    CEndBattleRequest WithTotals(CEndBattleRequest end) const;
    void GoToMenu(std::function<void()> onComplete);

    std::unique_ptr<CPlayerReference> playerReference;
    std::unique_ptr<CAbilityGenerator> abilityGenerator;
    bool hasEnded = false; // the server has confirmed the end of the run
};
