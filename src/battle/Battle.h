#pragma once
#include "data/ids/EFloatingTextPart.h"
#include "engine/CEvent.h"
#include "platform/maths/Maths.h"
#include <optional>
#include <string_view>
#include <utility>

class CAgent;
class CCollisionsDetector;
class CEnemyManager;
class CGameController;
class CLevelController;
class CPlayerInfo;
class CProjectilesManager;
class CRoomControllerBase;
class CRoomGrid;
class CUiXpGainGraphics;
enum class EAbilityId : int32_t;
enum class EGridElementType : int32_t;

// The way to the battle, for whoever lives in one.
CGameController& Game();
CLevelController& Level();
CPlayerInfo& Run();

// The same for those who may also stand in a menu or on a range, or hear an answer when all is over: where there is no
// battle, nobody is found, and nothing stands in anybody's way.
namespace CurrentBattle {
bool IsOver(); // the battle's root has gone
CPlayerInfo* RunIfAny();
CAgent* Hero();                 // null before he stands in the room
void SetStandIn(CAgent* agent); // for the hero, on a range

// Who works here. Each enters by himself.
CEnemyManager* Enemies();
CProjectilesManager* Projectiles();
CCollisionsDetector* CollisionsDetector();
CRoomGrid* Grid(); // of the room that is played
void Register(CEnemyManager& manager);
void Register(CProjectilesManager& manager);
void Register(CCollisionsDetector& detector);
void SetGrid(CRoomGrid* grid);

int AbilityCount(EAbilityId ability);   // of the run
float AbilityBonus(EAbilityId ability); // what all its copies bring
float BaseDamage();                     // of the run
float IncommingDamageMod();             // of whatever hurts the hero
float EnemyHealthMod();                 // of whoever comes into this round

// The nearest enemy that a shot of the hero's could still seek.
CAgent* ClosestVisibleEnemy(Vec3 from, const std::vector<Ref<CAgent>>& except);
void GetEnemies(std::vector<Ref<CAgent>>& found);

bool IsRoomCompleted();
std::optional<Vec3> RoomEntrance(); // where the hero comes in
// The middle of the room, for those who keep away from its walls: its near left and far right corner, and a place in it
// so far from another one. None where the room says nothing of it.
std::optional<std::pair<Vec3, Vec3>> MiddleOfRoom();
std::optional<Vec3> PlaceInMiddle(Vec3 from, float distance);
CEvent<CRoomControllerBase*>* OnRoomChanged(); // null without a level
EGridElementType TileUnder(Vec3 position);

// Canvas pixels, and the distance in front of the camera.
Vec3 OnScreen(const Vec3& place);
CUiXpGainGraphics* XpBar(); // null where no battle shows one
void ShowText(EFloatingTextPart part, int value, Vec3 position);
void ShowText(EFloatingTextPart part, std::string_view text, Vec3 position);
void ShowDodge(CAgent& agent);
void ShowHealthBar(CAgent& agent, bool state);
void OnDamageDealt(int damage);
void Shake(float duration, float speed, float magnitude); // of blasts
} // namespace CurrentBattle
