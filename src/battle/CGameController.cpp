/*
 * Builds a battle in a fixed order and answers the run's questions about it. Init finds the
 * managers, resumes or creates the run, fills the enemy pool, sets up the interface and lets the
 * level enter its first room before the remaining parts start. The steps after InitRun rely on
 * PlayerInfo, so a null one leads back to the main menu. The later functions are callbacks through
 * which the run reads and writes room data, heals the hero and describes the current round, mostly
 * by forwarding to LevelController or the battle host.
 */
#include "battle/CGameController.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/targets/CEnemyMarkersController.h"
#include "ai/CEnemyManager.h"
#include "ai/bosses/CBossShowroomController.h"
#include "app/CInfoLoadingTime.h"
#include "app/IBattleHost.h"
#include "app/Root.h"
#include "app/bundles/CBundleManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/CLevelController.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/input/CVirtualJoystick.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "battle/view/CTopdownRender.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtension.h"
#include "engine/scene/CStaticBatcherBase.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "hud/CUiSuperItem.h"
#include "hud/effects/CPostProcessController.h"
#include "hud/effects/CUiBloodFx.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/core/Log.h"
#include "platform/scene/Find.h"
#include "platform/text/Text.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "pools/CPoolHolder.h"
#include "run/CAbilityGenerator.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "services/CAnalytics.h"

// The two bundle links are missing from the needed fields; InitBattle skips the showroom if its
// link has the BundleId 0.
DESCRIBE(CGameController, CSingleton<CGameController>)
    ORDER(100) // on a pause, it runs after those that credit rewards, so that the save includes them
    FIELDS(movementJoystick, healthbars, floatingText, menuManager, bloodScreen, hud, highlightEffectsController,
           postProcessController, enemyMarkersController, lasersTrajectoryController, roomChangeBlend, bossShowroomLink,
           playerTemplateLink, rootGameCanvas, rootCanvasGroup, superItemUi)
    ATTRIBUTES(NEEDED_HERE(movementJoystick, healthbars, floatingText, menuManager, bloodScreen, hud,
                           highlightEffectsController, postProcessController, enemyMarkersController,
                           lasersTrajectoryController, roomChangeBlend, rootGameCanvas, rootCanvasGroup, superItemUi))
END

CGameController::CGameController()
    : playerReference(std::make_unique<CPlayerReference>()), abilityGenerator(std::make_unique<CAbilityGenerator>()) {}
CGameController::~CGameController() = default;

// --- Start -----------------------------------------------------------------------------------------------------------

void CGameController::Init() {
    // An exception from a step below reaches the handler, which switches the battle off instead of
    // leaving it half built.
    try {
        CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow::GameControllerInited);
        // Comes before InitRun, which asks LevelController for the chapter.
        FindManagers();
        CStaticBatcherBase::InitAll();
        Root().PersistentPlayerInfo().TryCrateNewPlayerInfo();
        InitRun();
        // InitRun leaves this null if neither the save nor the loadout fits the chapter. The steps
        // below dereference it.
        if (!PlayerInfo) {
            SwitchOff();
            return BattleHost().LoadMainMenu(nullptr);
        }
        CResources::ForceInit();
        Root().LoadShaderVariants(); // needed when a battle scene is opened directly
        CInfoLoadingTime::RecordPoint("InitEnemies");
        // The pool must be filled before LevelController->Init, which enters a room and spawns the
        // minions of the run.
        Root().Pool().InitEnemies(LevelController->GetLevelEnemiesForPool(), *PlayerInfo);
        CInfoLoadingTime::RecordPoint("InitEnemies end");
        InitInterface();
        // Needed before the first room, which may already roll an ability.
        abilityGenerator->Init(*PlayerInfo);
        LevelController->Init();
        InitBattle();
    } catch (const std::exception& error) {
        // Tells a bad save from a general failure. A resumed run is set aside and the player
        // returns to the menu, while an error in a new run is shown and thrown on.
        if (PlayerInfo && PlayerInfo->IsLoadedFromSave()) { // or it would fail at every start
            CSaveGameHandler::Quarantine(CSaveGameHandler::runName, error.what());
            SwitchOff();
            return BattleHost().LoadMainMenu(nullptr);
        }
        BattleHost().ShowError(error);
        SwitchOff();
        throw;
    }
}

// Without a run, each frame would throw.
void CGameController::SwitchOff() {
    // Still null if FindManagers failed to find the level.
    if (LevelController)
        LevelController->GetObject().SetActive(false);
    GetObject().SetActive(false);
}

// The level is searched for in the whole scene, the camera and the renderer among the children,
// and the other managers on this object. Just the level is required here, so the others may stay
// null.
void CGameController::FindManagers() {
    LevelController = Find::First<CLevelController>();
    CameraController = InChildren<CCameraController>(true);
    TopDownRenderer = InChildren<CTopdownRender>(true);
    ProjectilesManager = Get<CProjectilesManager>();
    EnemyManager = Get<CEnemyManager>();
    CollisionsDetector = Get<CCollisionsDetector>();
    Require(LevelController.Get(), "A battle needs a CLevelController");
    // Subscribed before the first room is entered, so that this entrance is reported too.
    LevelController->OnRoomChanged += Bind<&CGameController::OnRoomChanged>(this);
}

// Resumes a saved run, or starts it if it was interrupted while the battle was loading. An unusable save is deleted,
// and a new run starts. PlayerInfo stays null if the hero was equipped for another chapter.
void CGameController::InitRun() {
    CSaveGameHandler::Prepare();
    // The debug switch also skips the validity check, so the Load below may then return null.
    bool mayResume = CConfigDebug::Switches().tryUseSaveFile ||
                     (Root().ConnectingScreenPassed && CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName));
    EChapterId chapter = LevelController->ChapterId();
    CPersistentPlayerInfo& equipped = Root().PersistentPlayerInfo();
    const std::shared_ptr<CInitialPlayerInfo>& loadout = equipped.InitialPlayerInfo();
    if (mayResume && chapter != EChapterId::Tutorial) {
        auto saved = CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName);
        // The order matters: a missing save must stop the chain first, and the repair comes before
        // the end and the chapter are read. A finished run or one of another chapter isn't
        // playable.
        const bool isPlayable = saved && saved->RepairAfterLoad() && !saved->End() && saved->ChapterId() == chapter;
        if (isPlayable && saved->HasBegun()) {
            // Assigned before Resume, so that if Resume throws, the handler in Init can see that
            // the run came from a save.
            PlayerInfo = std::move(saved);
            return PlayerInfo->Resume(*this);
        }
        // The saved run had not begun, so just its loadout is taken over and a new run is created
        // from it below.
        if (isPlayable) {
            equipped.SetInitialPlayerInfo(saved->Loadout().Clone());
            equipped.TryCrateNewPlayerInfo();
        } else if (CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName)) {
            Log::Warning("The saved run can't be resumed here");
            ClearSave();
            if (!loadout || loadout->chapter != chapter)
                return; // a new run is impossible as well: return to the menus
        }
    }
    // Reached with the loadout of an interrupted run or with the equipped one. The new run gets
    // this object as its host.
    Require(loadout.get(), "A run needs a loadout");
    PlayerInfo = std::make_unique<CPlayerInfo>(*loadout, this);
}

// A scene may lack some of these parts, so they are checked one by one. Several of them receive
// the run, which must exist by now.
void CGameController::InitInterface() {
    if (menuManager)
        menuManager->Init(*PlayerInfo);
    if (floatingText)
        floatingText->Init();
    if (healthbars)
        healthbars->Init(*PlayerInfo);
    if (highlightEffectsController)
        highlightEffectsController->Init();
    if (postProcessController)
        postProcessController->Init();
    if (CameraController)
        CameraController->Init();
    if (bloodScreen)
        bloodScreen->Init(*this);
    if (hud)
        hud->Init(*PlayerInfo);
}

// Runs after the level's Init, so the hero and the first room already exist. In turn, code that
// runs during the first entrance can't count on the parts set up here.
void CGameController::InitBattle() {
    if (ProjectilesManager)
        ProjectilesManager->Init();
    if (enemyMarkersController)
        enemyMarkersController->Init();
    if (postProcessController)
        postProcessController->SetActive(true);
    if (lasersTrajectoryController)
        lasersTrajectoryController->Init();
    if (roomChangeBlend)
        roomChangeBlend->Init();
    if (superItemUi)
        superItemUi->Init(PlayerInfo->SuperItem().id);
    // Without a link or a bundle manager BossShowroom stays null, and
    // CLevelController::IntroduceBosses then uncovers a boss room at once.
    if (auto* bundles = Root().BundleManager(); bundles && bossShowroomLink.BundleId != 0)
        BossShowroom = bundles->Instantiate<CBossShowroomController>(bossShowroomLink, &GetTransform());
    if (BossShowroom)
        BossShowroom->Init();
    if (TopDownRenderer)
        TopDownRenderer->Init(Root().EnablesFootsteps());
}

// Null without a bundle manager, so the caller has to check the result.
CPlayer* CGameController::PlayerTemplate() const {
    auto* bundles = Root().BundleManager();
    return bundles ? bundles->LoadItem<CPlayer>(playerTemplateLink) : nullptr;
}

// --- IRunHost --------------------------------------------------------------------------------------------------------

EChapterId CGameController::ChapterId() const { return LevelController->ChapterId(); }
// Gives one text per slot of the level's rooms. Empty slots and rooms without data give an empty
// text, so that the indices match those in SetRoomsSaveData. If just the last of three rooms has
// data, the result is "", "" and its text.
std::vector<std::string> CGameController::GetRoomsSaveData() const {
    std::vector<std::string> texts;
    for (auto& room : LevelController->Rooms())
        texts.push_back(room ? room->GetSaveData().value_or("") : "");
    return texts;
}
// Matches texts to rooms by index. With 3 texts for 5 rooms, the rooms 3 and 4 get an empty text;
// surplus texts are ignored.
void CGameController::SetRoomsSaveData(const std::vector<std::string>& texts) {
    const auto& rooms = LevelController->Rooms();
    for (size_t i = 0; i < rooms.size(); i++)
        if (rooms[i])
            rooms[i]->SetSaveData(i < texts.size() ? texts[i] : "");
}
// The host's value is one below the level: 0 becomes level 1, and -1 becomes 0, which means not
// owned.
int CGameController::GetSkillLevel(ESkillId skill) const { return BattleHost().GetSkill(skill) + 1; }
bool CGameController::HavePerk(EPerkId perk) const { return BattleHost().HasPerk(perk); }
void CGameController::HealPlayer(int amount) {
    // Before the hero has spawned, the healing is dropped.
    if (playerReference->Player)
        playerReference->Player->Heal(amount);
}
void CGameController::OnExtraLiveUsed() {
    BattleHost().ShowTooltip(CTranslation::Instance()->GetText("Ingame.Tooltip.ExtraLiveUsed"));
}
void CGameController::OnAbilityAdded(EAbilityId ability) { CAnalytics::AddAbilityInGame(ability); }

int CGameController::CurrentRound() const { return LevelController ? LevelController->CurrentRound() : 0; }
std::string CGameController::DescribeEvent() const { return EnumName(LevelController->ArenaEvent()); }
std::string CGameController::DescribeRoom() const {
    if (!LevelController || !LevelController->CurrentRoom)
        return "";
    // A fight adds its active spawn: room "A7" with spawn 2 gives "A7/s2". In other rooms the cast
    // gives null and the id stands alone.
    auto* fight = dynamic_cast<CRoomControllerFight*>(LevelController->CurrentRoom.Get());
    return LevelController->CurrentRoomId + (fight ? "/s" + ToText(fight->ActiveSpawnId()) : "");
}
// CLevelController sets CurrentRoomId before it raises its event, so a listener that calls
// DescribeRoom from here gets the new room.
void CGameController::OnRoomChanged(CRoomControllerBase*) { OnRoomDescribed.Invoke(); }

void CGameController::SetActiveRootGameCanvas(bool state) {
    if (rootCanvasGroup)
        CExtension::SetEnableCanvas(*rootCanvasGroup, state);
}
