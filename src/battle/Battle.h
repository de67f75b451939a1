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
class CLaserTrajectoryController;
class CLevelController;
class CPlayerInfo;
class CProjectilesManager;
class CRoomControllerBase;
class CRoomGrid;
class CUiXpGainGraphics;
enum class EAbilityId : int32_t;
enum class EGridElementType : int32_t;

// The current battle, for code that only runs inside one.
CGameController& Game();
CLevelController& Level();
CPlayerInfo& Run();

// The same for code that may also run in a menu, in a test scene, or after the battle has ended. Without a battle,
// these functions find nothing and return neutral values.
namespace CurrentBattle {
bool IsOver(); // the CGameController is destroyed
CPlayerInfo* RunIfAny();
CLevelController* LevelIfAny();
CAgent* Hero();                 // null before he spawns
void SetStandIn(CAgent* agent); // replaces the hero in test scenes

// The managers of the battle. Each registers itself.
CEnemyManager* Enemies();
CProjectilesManager* Projectiles();
CCollisionsDetector* CollisionsDetector();
CRoomGrid* Grid(); // of the current room
void Register(CEnemyManager& manager);
void Register(CProjectilesManager& manager);
void Register(CCollisionsDetector& detector);
void SetGrid(CRoomGrid* grid);

int AbilityCount(EAbilityId ability);   // how often the hero has it in this run
float AbilityBonus(EAbilityId ability); // sum over all its copies
float BaseDamage();                     // of the hero in this run
float IncommingDamageMod();             // factor of the damage that the hero takes
float EnemyHealthMod();                 // factor of the health of newly spawned enemies

// The nearest enemy that a homing shot of the hero can target.
CAgent* ClosestVisibleEnemy(Vec3 from, const std::vector<Ref<CAgent>>& except);
void GetEnemies(std::vector<Ref<CAgent>>& found);

CRoomControllerBase* Room(); // null before the first one
bool IsRoomCompleted();
std::optional<Vec3> RoomEntrance(); // where the hero enters
// The middle of the room, for enemies that keep away from the walls. Empty if the room doesn't define one.
std::optional<std::pair<Vec3, Vec3>> MiddleOfRoom();             // its near left and far right corner
std::optional<Vec3> PositionInMiddle(Vec3 from, float distance); // a random one, at this distance from `from`
CEvent<CRoomControllerBase*>* OnRoomChanged();                   // null without a level
EGridElementType TileUnder(Vec3 position);

// Position in canvas pixels, with the distance to the camera as z.
Vec3 OnScreen(const Vec3& position);
CUiXpGainGraphics* XpBar(); // null if the scene has none
void ShowText(EFloatingTextPart part, int value, Vec3 position);
void ShowText(EFloatingTextPart part, std::string_view text, Vec3 position);
void ShowDodge(CAgent& agent);
void ShowHealthBar(CAgent& agent, bool state);
void OnDamageDealt(int damage);
CLaserTrajectoryController* AimingLines();                // null without a battle
void Shake(float duration, float speed, float magnitude); // camera shake of explosions
} // namespace CurrentBattle
