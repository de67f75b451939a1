#include "agents/Battlefield.h"
#include "agents/CAgent.h"

CAgent* Battlefield::Hero() { return nullptr; }
Vec3 Battlefield::HeroVelocity() { return {}; }
CPlayerInfo* Battlefield::Run() { return nullptr; }
int Battlefield::AbilityCount(EAbilityId) { return 0; }
float Battlefield::BaseDamage() { return 0; }
float Battlefield::IncommingDamageMod() { return 1; }
float Battlefield::EnemyHealthMod() { return 1; }
CAgent* Battlefield::ClosestVisibleEnemy(Vec3, const std::vector<Ref<CAgent>>&) { return nullptr; }
void Battlefield::GetEnemies(std::vector<Ref<CAgent>>& found) { found.clear(); }
bool Battlefield::IsRoomCompleted() { return false; }
std::optional<Vec3> Battlefield::RoomEntrance() { return std::nullopt; }
std::optional<std::pair<Vec3, Vec3>> Battlefield::MiddleOfRoom() { return std::nullopt; }
std::optional<Vec3> Battlefield::PlaceInMiddle(Vec3, float) { return std::nullopt; }
CEvent<CRoomControllerBase*>* Battlefield::OnRoomChanged() { return nullptr; }
EGridElementType Battlefield::TileUnder(Vec3) { return EGridElementType::None; }
void Battlefield::ShowText(EFloatingTextPart, int, Vec3) {}
void Battlefield::ShowText(EFloatingTextPart, std::string_view, Vec3) {}
void Battlefield::ShowDodge(CAgent&) {}
void Battlefield::ShowHealthBar(CAgent&, bool) {}
void Battlefield::OnDamageDealt(int) {}
void Battlefield::Shake(float, float, float) {}
