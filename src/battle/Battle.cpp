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
#include "ui/widgets/ScreenPlace.h"

CGameController& Game() { return *CGameController::Instance(); }
CLevelController& Level() { return *Game().LevelController; }
CPlayerInfo& Run() { return *Game().PlayerInfo; }

static Ref<CAgent> standIn;
static Ref<CEnemyManager> enemies;
static Ref<CProjectilesManager> shots;
static Ref<CCollisionsDetector> touches;
static Ref<CRoomGrid> grid;

static CGameController* GameIfAny() { return CGameController::IsNull() ? nullptr : CGameController::Instance(); }
static CLevelController* LevelIfAny() { return GameIfAny() ? Game().LevelController.Get() : nullptr; }
static CRoomControllerBase* Room() { return LevelIfAny() ? Level().CurrentRoom.Get() : nullptr; }
static CPlayer* Player() { return GameIfAny() ? Game().PlayerReference().Player.Get() : nullptr; }

static CCustomRoomDataMiddleSquare* Middle() {
    if (Room())
        return Room()->GetCustomData<CCustomRoomDataMiddleSquare>(ECustomRoomDataType::MiddleSquare);
    return grid ? grid->Get<CCustomRoomDataMiddleSquare>() : nullptr; // on a range
}

// --- Who works here -------------------------------------------------------------------------------------------------

bool Battlefield::IsOver() { return CGameController::IsNull(); }
CEnemyManager* Battlefield::Enemies() { return enemies.Get(); }
CProjectilesManager* Battlefield::Shots() { return shots.Get(); }
CCollisionsDetector* Battlefield::Touches() { return touches.Get(); }
CRoomGrid* Battlefield::Grid() { return grid.Get(); }
void Battlefield::Enter(CEnemyManager& manager) { enemies = &manager; }
void Battlefield::Enter(CProjectilesManager& manager) { shots = &manager; }
void Battlefield::Enter(CCollisionsDetector& detector) { touches = &detector; }
void Battlefield::SetGrid(CRoomGrid* newGrid) { grid = newGrid; }

// --- The hero and his run -------------------------------------------------------------------------------------------

void Battlefield::SetStandIn(CAgent* agent) { standIn = agent; }
CAgent* Battlefield::Hero() { return standIn ? standIn.Get() : Player(); }
CPlayerInfo* Battlefield::RunIfAny() { return GameIfAny() ? Game().PlayerInfo.get() : nullptr; }
int Battlefield::AbilityCount(EAbilityId ability) { return RunIfAny() ? Run().GetActiveAbilitiesCount(ability) : 0; }
float Battlefield::AbilityShare(EAbilityId ability) { return RunIfAny() ? Run().ShareOf(ability) : 0; }
float Battlefield::BaseDamage() { return RunIfAny() ? Run().BaseDamage() : 0; }
float Battlefield::IncommingDamageMod() { return LevelIfAny() ? Level().GetPlayerIncommingDamageMod() : 1; }
float Battlefield::EnemyHealthMod() { return LevelIfAny() ? Level().GetEnemyHealthMod() : 1; }

// --- Enemies --------------------------------------------------------------------------------------------------------

CAgent* Battlefield::ClosestVisibleEnemy(Vec3 from, const std::vector<Ref<CAgent>>& except) {
    return CEnemyTargetSensor::GetClosestVisibleEnemy(from, except, Player(), true);
}

void Battlefield::GetEnemies(std::vector<Ref<CAgent>>& found) {
    found.clear();
    if (enemies)
        found.assign(enemies->enemies.begin(), enemies->enemies.end());
}

// --- The room -------------------------------------------------------------------------------------------------------

bool Battlefield::IsRoomCompleted() { return Room() && Room()->IsCompleted(); }

std::optional<Vec3> Battlefield::RoomEntrance() {
    if (!Room() || !Room()->Entrance())
        return {};
    return Room()->Entrance()->Position();
}

std::optional<std::pair<Vec3, Vec3>> Battlefield::MiddleOfRoom() {
    if (!Middle())
        return {};
    return Middle()->GetCorners();
}

std::optional<Vec3> Battlefield::PlaceInMiddle(Vec3 from, float distance) {
    if (!Middle())
        return {};
    return Middle()->GetRandomPoint(from, distance);
}

CEvent<CRoomControllerBase*>* Battlefield::OnRoomChanged() { return LevelIfAny() ? &Level().OnRoomChanged : nullptr; }

EGridElementType Battlefield::TileUnder(Vec3 position) {
    CTileBasedGridElement* cell = Room() ? Room()->GetTileCell(position) : nullptr;
    return cell ? cell->TileCellElementType() : EGridElementType::None;
}

// --- What one sees --------------------------------------------------------------------------------------------------

Vec3 Battlefield::OnScreen(const Vec3& place) { return ScreenPlace(*Game().CameraController->Camera(), place); }

CUiXpGainGraphics* Battlefield::XpBar() {
    const CUiHealthBarController* bars = GameIfAny() ? Game().Healthbars() : nullptr;
    return bars ? bars->XpGainGraphics() : nullptr;
}

void Battlefield::ShowText(EFloatingTextPart part, int value, Vec3 position) {
    if (GameIfAny() && Game().FloatingText())
        Game().FloatingText()->AddText(part, value, position);
}

void Battlefield::ShowText(EFloatingTextPart part, std::string_view text, Vec3 position) {
    if (GameIfAny() && Game().FloatingText())
        Game().FloatingText()->AddText(part, text, position);
}

void Battlefield::ShowDodge(CAgent& agent) {
    if (GameIfAny() && Game().HighlightEffectsController())
        Game().HighlightEffectsController()->AddImmediately(EHighlightEffectId::Dodge, &agent);
}

void Battlefield::ShowHealthBar(CAgent& agent, bool state) {
    if (!GameIfAny() || !Game().Healthbars())
        return;
    if (state)
        Game().Healthbars()->SetActive(agent);
    else
        Game().Healthbars()->SetInactive(agent);
}

void Battlefield::OnDamageDealt(int damage) {
    if (GameIfAny() && Game().Hud())
        Game().Hud()->OnDamageChanged(damage);
}

void Battlefield::Shake(float duration, float speed, float magnitude) {
    if (GameIfAny() && Game().CameraController && Game().CameraController->SecondaryShaker())
        Game().CameraController->SecondaryShaker()->Shake(duration, speed, magnitude);
}
