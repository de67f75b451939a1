#include "agents/Battlefield.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CCustomRoomDataMiddleSquare.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "run/CPlayerInfo.h"
#include "ui/widgets/CCameraShakerBase.h"

static Ref<CAgent> standIn;

// IsNull is asked first, so Instance is reached only when there is a game.
static CGameController* Game() { return CGameController::IsNull() ? nullptr : CGameController::Instance(); }
static CLevelController* Level() { return Game() ? Game()->LevelController.Get() : nullptr; }
static CRoomControllerBase* Room() { return Level() ? Level()->CurrentRoom.Get() : nullptr; }
static CPlayer* Player() { return Game() ? Game()->PlayerReference().Player.Get() : nullptr; }

// A room has the last word: if it has no such data, the result is null and the grid isn't asked.
// The grid counts only where there is no room.
static CCustomRoomDataMiddleSquare* Middle() {
    if (Room())
        return Room()->GetCustomData<CCustomRoomDataMiddleSquare>(ECustomRoomDataType::MiddleSquare);
    return CRoomGrid::Current() ? CRoomGrid::Current()->Get<CCustomRoomDataMiddleSquare>() : nullptr; // on a range
}

// --- The hero and his run -------------------------------------------------------------------------------------------

void Battlefield::SetStandIn(CAgent* agent) { standIn = agent; }
CAgent* Battlefield::Hero() { return standIn ? standIn.Get() : Player(); }
CPlayerInfo* Battlefield::Run() { return Game() ? Game()->PlayerInfo.get() : nullptr; }
int Battlefield::AbilityCount(EAbilityId ability) { return Run() ? Run()->GetActiveAbilitiesCount(ability) : 0; }
float Battlefield::BaseDamage() { return Run() ? Run()->BaseDamage() : 0; }
// Used as a factor, so 1 leaves damage as it is: 30 stays 30 without a level.
float Battlefield::IncommingDamageMod() { return Level() ? Level()->GetPlayerIncommingDamageMod() : 1; }
float Battlefield::EnemyHealthMod() { return Level() ? Level()->GetEnemyHealthMod() : 1; }

// --- Enemies --------------------------------------------------------------------------------------------------------

CAgent* Battlefield::ClosestVisibleEnemy(Vec3 from, const std::vector<Ref<CAgent>>& except) {
    return CEnemyTargetSensor::GetClosestVisibleEnemy(from, except, Player(), true);
}

void Battlefield::GetEnemies(std::vector<Ref<CAgent>>& found) {
    // Cleared first, so a reused vector holds no enemies of an earlier call when there is no
    // manager.
    found.clear();
    if (CEnemyManager* manager = CEnemyManager::Current())
        found.assign(manager->enemies.begin(), manager->enemies.end());
}

// --- The room -------------------------------------------------------------------------------------------------------

bool Battlefield::IsRoomCompleted() { return Room() && Room()->IsCompleted(); }

std::optional<Vec3> Battlefield::RoomEntrance() {
    // Empty both without a room and for a room without an entrance.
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

// Points into the level itself, so it must not be kept beyond that level's life; ask again for the
// next one.
CEvent<CRoomControllerBase*>* Battlefield::OnRoomChanged() { return Level() ? &Level()->OnRoomChanged : nullptr; }

EGridElementType Battlefield::TileUnder(Vec3 position) {
    // Asks the room only. Without one, or where the position has no cell, the answer is None.
    CTileBasedGridElement* cell = Room() ? Room()->GetTileCell(position) : nullptr;
    return cell ? cell->TileCellElementType() : EGridElementType::None;
}

// --- What one sees --------------------------------------------------------------------------------------------------

void Battlefield::ShowText(EFloatingTextPart part, int value, Vec3 position) {
    if (Game() && Game()->FloatingText())
        Game()->FloatingText()->AddText(part, value, position);
}

void Battlefield::ShowText(EFloatingTextPart part, std::string_view text, Vec3 position) {
    if (Game() && Game()->FloatingText())
        Game()->FloatingText()->AddText(part, text, position);
}

void Battlefield::ShowDodge(CAgent& agent) {
    if (Game() && Game()->HighlightEffectsController())
        Game()->HighlightEffectsController()->AddImmediately(EHighlightEffectId::Dodge, &agent);
}

void Battlefield::ShowHealthBar(CAgent& agent, bool state) {
    if (!Game() || !Game()->Healthbars())
        return;
    if (state)
        Game()->Healthbars()->SetActive(agent);
    else
        Game()->Healthbars()->SetInactive(agent);
}

void Battlefield::OnDamageDealt(int damage) {
    if (Game() && Game()->Hud())
        Game()->Hud()->OnDamageChanged(damage);
}

void Battlefield::Shake(float duration, float speed, float magnitude) {
    // The camera and its second shaker may each be absent; the shake is then dropped, not kept for
    // later.
    if (Game() && Game()->CameraController && Game()->CameraController->SecondaryShaker())
        Game()->CameraController->SecondaryShaker()->Shake(duration, speed, magnitude);
}
