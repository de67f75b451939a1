// Strength and cost of a fight. Strength is the health of all enemies, including those they split into, compared with a
// plain walker's; a shield counts double. Cost is the damage that they do to the hero during the fight.
#pragma once
#include <map>
#include <optional>
#include <set>
#include <vector>

class BuildContext;
class CRoomFight;
enum class EAiId : int32_t;
enum class EChapterId : int32_t;

namespace FightDifficulty {
// The strength that a fight should have. Rises up to each boss and drops after it. Higher in late chapters, whose
// enemies live longer.
float TargetStrength(EChapterId chapter, float round);
float Strength(const CRoomFight& fight, const std::set<EAiId>& shielded);
bool IsOffTarget(float strength, float target);  // by more than a quarter
std::set<EAiId> Shielded(BuildContext& context); // enemies with a shield that stops projectiles

using DamageRates = std::map<EAiId, float>; // average damage of one enemy of each kind
DamageRates EnemyDamageRates(BuildContext& context);
// None: an enemy has no measured damage.
std::optional<float> Cost(const CRoomFight& fight, float strength, const DamageRates& damageRates);
bool CostsMuchMore(float cost, float than); // by a factor of 3

// The round in which the last new enemy of this chapter first appears.
int LastNewEnemyRound(const std::vector<const CRoomFight*>& fights, EChapterId chapter);
} // namespace FightDifficulty
