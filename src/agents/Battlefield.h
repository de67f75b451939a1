#pragma once
#include "battle/grid/CTileBasedGrid.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EFloatingTextPart.h"
#include "engine/CEvent.h"
#include <optional>
#include <string_view>
#include <utility>

class CAgent;
class CPlayerInfo;
class CRoomControllerBase;

// What fighters and shots ask of the battle around them. Where there is none, as in menus, nothing stands in their way.
namespace Battlefield {
CAgent* Hero();                       // null before he stands in the room
void SetStandIn(CAgent* agent);       // for the hero, where no battle is: on a range
CPlayerInfo* Run();                   // null outside a battle
int AbilityCount(EAbilityId ability); // of the run
float BaseDamage();                   // of the run
float IncommingDamageMod();           // of whatever hurts the hero
float EnemyHealthMod();               // of whoever comes into this round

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

void ShowText(EFloatingTextPart part, int value, Vec3 position);
void ShowText(EFloatingTextPart part, std::string_view text, Vec3 position);
void ShowDodge(CAgent& agent);
void ShowHealthBar(CAgent& agent, bool state);
void OnDamageDealt(int damage);
void Shake(float duration, float speed, float magnitude); // of blasts
} // namespace Battlefield
