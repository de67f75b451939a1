// Strength and cost of a fight. Strength is the health of all enemies, including those they split into, compared with a
// plain walker's; a shield counts double. Cost is the damage that they do to the hero during the fight.
#pragma once
#include "data/ids/EChapterId.h"
#include <map>
#include <optional>
#include <set>
#include <vector>

class BuildReport;
class CRoomFight;
enum class EAiId : int32_t;

namespace FightMeasure {
// The strength that a fight should have. Rises up to each boss and drops after it. Higher in late chapters, whose
// enemies live longer.
float Wanted(EChapterId chapter, float round);
float Held(const CRoomFight& fight, const std::set<EAiId>& shielded);
bool IsOff(float held, float wanted);          // by more than a quarter
std::set<EAiId> Shielded(BuildReport& report); // enemies with a shield that stops projectiles

using Harms = std::map<EAiId, float>; // average damage of one enemy of each kind
Harms HarmOfKinds(BuildReport& report);
// None: an enemy has no measured damage.
std::optional<float> Cost(const CRoomFight& fight, float held, const Harms& harms);
bool IsDearer(float cost, float than); // by a factor of 3

// The round in which the last new enemy of this chapter first appears.
int LastNewcomer(const std::vector<const CRoomFight*>& fights, EChapterId chapter);
} // namespace FightMeasure
