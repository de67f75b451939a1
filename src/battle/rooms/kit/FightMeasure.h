// How much a fight should hold. Health counts, in that of somebody who just walks, with all that he falls apart into; a
// shield makes it last longer. And what it costs: the harm that each kind does, for as long as the fight lasts.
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
// Rises up to each boss and falls back behind him. Later kinds last longer, so there may be more of them.
float Wanted(EChapterId chapter, float round);
float Held(const CRoomFight& fight, const std::set<EAiId>& shielded);
bool IsOff(float held, float wanted);          // by more than a quarter
std::set<EAiId> Shielded(BuildReport& report); // whose bodies carry something that stops shots

using Harms = std::map<EAiId, float>; // of one of each kind, whatever the hero does
Harms HarmOfKinds(BuildReport& report);
std::optional<float> Cost(const CRoomFight& fight, float held, const Harms& harms); // none: somebody was never measured
bool IsDearer(float cost, float than);                                              // by far

// In which round the last of those whom this chapter brings is met first.
int LastNewcomer(const std::vector<const CRoomFight*>& fights, EChapterId chapter);
} // namespace FightMeasure
