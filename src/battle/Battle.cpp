#include "battle/Battle.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/grid/CTileBasedGrid.h"
#include "battle/rooms/CCustomRoomDataMiddleSquare.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "data/ids/EAbilityId.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "run/CPlayerInfo.h"
#include "ui/widgets/CCameraShakerBase.h"
#include "ui/widgets/ScreenPosition.h"

// These three dereference at once, so call them only while a game with a level or run exists. The
// functions below first ask GameIfAny, LevelIfAny or RunIfAny.
CGameController& Game() { return *CGameController::Instance(); }
CLevelController& Level() { return *Game().LevelController; }
CPlayerInfo& Run() { return *Game().PlayerInfo; }

// Takes the place of the player in Hero() while it is set.
static Ref<CAgent> standIn;
// The last registered object wins, as Register simply overwrites the reference.
static Ref<CEnemyManager> enemies;
static Ref<CProjectilesManager> shots;
static Ref<CCollisionsDetector> touches;
static Ref<CRoomGrid> grid;

// Asks IsNull first, so that Instance is called only when a game exists.
static CGameController* GameIfAny() { return CGameController::IsNull() ? nullptr : CGameController::Instance(); }
static CPlayer* Player() { return GameIfAny() ? Game().PlayerReference().Player.Get() : nullptr; }

// A current room has priority, even if it has no middle square; the grid is asked only when there
// is no room.
static CCustomRoomDataMiddleSquare* Middle() {
    if (CRoomControllerBase* room = CurrentBattle::Room())
        return room->GetCustomData<CCustomRoomDataMiddleSquare>(ECustomRoomDataType::MiddleSquare);
    return grid ? grid->Get<CCustomRoomDataMiddleSquare>() : nullptr; // in a test scene without a battle
}

// --- Managers --------------------------------------------------------------------------------------------------------

bool CurrentBattle::IsOver() { return CGameController::IsNull(); }
// May be null: nothing is registered at first.
CEnemyManager* CurrentBattle::Enemies() { return enemies.Get(); }
CProjectilesManager* CurrentBattle::Projectiles() { return shots.Get(); }
CCollisionsDetector* CurrentBattle::CollisionsDetector() { return touches.Get(); }
CRoomGrid* CurrentBattle::Grid() { return grid.Get(); }
void CurrentBattle::Register(CEnemyManager& manager) { enemies = &manager; }
void CurrentBattle::Register(CProjectilesManager& manager) { shots = &manager; }
void CurrentBattle::Register(CCollisionsDetector& detector) { touches = &detector; }
// Takes a pointer, unlike Register, so the grid can also be cleared with null.
void CurrentBattle::SetGrid(CRoomGrid* newGrid) { grid = newGrid; }

// --- Hero and run ----------------------------------------------------------------------------------------------------

void CurrentBattle::SetStandIn(CAgent* agent) { standIn = agent; }
CAgent* CurrentBattle::Hero() { return standIn ? standIn.Get() : Player(); }
CLevelController* CurrentBattle::LevelIfAny() { return GameIfAny() ? Game().LevelController.Get() : nullptr; }
CPlayerInfo* CurrentBattle::RunIfAny() { return GameIfAny() ? Game().PlayerInfo.get() : nullptr; }
// Without a run, the hero counts as having no abilities, so callers can test for one without
// asking for the run.
int CurrentBattle::AbilityCount(EAbilityId ability) { return RunIfAny() ? Run().GetActiveAbilitiesCount(ability) : 0; }
float CurrentBattle::AbilityBonus(EAbilityId ability) { return RunIfAny() ? Run().AbilityBonus(ability) : 0; }
float CurrentBattle::BaseDamage() { return RunIfAny() ? Run().BaseDamage() : 0; }
// A factor, so its neutral value is 1, whereas the bonus and damage above fall back to 0. With 0
// here, damage multiplied by it would vanish.
float CurrentBattle::IncommingDamageMod() { return LevelIfAny() ? Level().GetPlayerIncommingDamageMod() : 1; }
float CurrentBattle::EnemyHealthMod() { return LevelIfAny() ? Level().GetEnemyHealthMod() : 1; }

// --- Enemies --------------------------------------------------------------------------------------------------------

CAgent* CurrentBattle::ClosestVisibleEnemy(Vec3 from, const std::vector<Ref<CAgent>>& except) {
    return CEnemyTargetSensor::GetClosestVisibleEnemy(from, except, Player(), true);
}

void CurrentBattle::GetEnemies(std::vector<Ref<CAgent>>& found) {
    // Cleared first, so that old entries don't remain when no manager is registered.
    found.clear();
    if (enemies)
        found.assign(enemies->enemies.begin(), enemies->enemies.end());
}

// --- Room ------------------------------------------------------------------------------------------------------------

CRoomControllerBase* CurrentBattle::Room() { return LevelIfAny() ? Level().CurrentRoom.Get() : nullptr; }
// Without a room the answer is false, so "not completed" doesn't prove that a room exists.
bool CurrentBattle::IsRoomCompleted() { return Room() && Room()->IsCompleted(); }

std::optional<Vec3> CurrentBattle::RoomEntrance() {
    // Empty in two cases: no current room, or a room without an entrance.
    if (!Room() || !Room()->Entrance())
        return {};
    return Room()->Entrance()->Position();
}

std::optional<std::pair<Vec3, Vec3>> CurrentBattle::MiddleOfRoom() {
    if (!Middle())
        return {};
    return Middle()->GetCorners();
}

// Empty means that there is no middle square, so the caller has to choose another position.
std::optional<Vec3> CurrentBattle::PositionInMiddle(Vec3 from, float distance) {
    if (!Middle())
        return {};
    return Middle()->GetRandomPoint(from, distance);
}

// Belongs to the current level. Null without one, so check before subscribing.
CEvent<CRoomControllerBase*>* CurrentBattle::OnRoomChanged() { return LevelIfAny() ? &Level().OnRoomChanged : nullptr; }

EGridElementType CurrentBattle::TileUnder(Vec3 position) {
    // None can mean no room or no cell at this position, as well as a cell of that type.
    CTileBasedGridElement* cell = Room() ? Room()->GetTileCell(position) : nullptr;
    return cell ? cell->TileCellElementType() : EGridElementType::None;
}

// --- Display ---------------------------------------------------------------------------------------------------------

Vec3 CurrentBattle::OnScreen(const Vec3& position) {
    // Needs a running game with a camera controller, as nothing is checked here.
    return ScreenPosition(*Game().CameraController->Camera(), position);
}

CUiXpGainGraphics* CurrentBattle::XpBar() {
    // The bars may be missing even during a game, so both steps are checked.
    const CUiHealthBarController* bars = GameIfAny() ? Game().Healthbars() : nullptr;
    return bars ? bars->XpGainGraphics() : nullptr;
}

void CurrentBattle::ShowText(EFloatingTextPart part, int value, Vec3 position) {
    // Without a game or its text controller, the number is dropped, so damage code can call this
    // anywhere.
    if (GameIfAny() && Game().FloatingText())
        Game().FloatingText()->AddText(part, value, position);
}

void CurrentBattle::ShowText(EFloatingTextPart part, std::string_view text, Vec3 position) {
    if (GameIfAny() && Game().FloatingText())
        Game().FloatingText()->AddText(part, text, position);
}

void CurrentBattle::ShowDodge(CAgent& agent) {
    // Shown on the agent that is passed in, which needn't be the hero.
    if (GameIfAny() && Game().HighlightEffectsController())
        Game().HighlightEffectsController()->AddImmediately(EHighlightEffectId::Dodge, &agent);
}

void CurrentBattle::ShowHealthBar(CAgent& agent, bool state) {
    if (!GameIfAny() || !Game().Healthbars())
        return;
    if (state)
        Game().Healthbars()->SetActive(agent);
    else
        Game().Healthbars()->SetInactive(agent);
}

void CurrentBattle::OnDamageDealt(int damage) {
    // Only informs the display; the damage itself isn't applied here.
    if (GameIfAny() && Game().Hud())
        Game().Hud()->OnDamageChanged(damage);
}

CLaserTrajectoryController* CurrentBattle::AimingLines() {
    return GameIfAny() ? Game().LasersTrajectoryController() : nullptr;
}

void CurrentBattle::Shake(float duration, float speed, float magnitude) {
    // Uses the secondary shaker. Each link from game to camera to shaker may be missing, and then
    // nothing shakes.
    if (GameIfAny() && Game().CameraController && Game().CameraController->SecondaryShaker())
        Game().CameraController->SecondaryShaker()->Shake(duration, speed, magnitude);
}
