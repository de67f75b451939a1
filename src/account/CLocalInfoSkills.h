#pragma once
#include "data/ids/ESkillId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

class CInitialPlayerInfo;
struct STransportSkill;

// Permanently trained skills. Levels start at 0; -1: not learned.
class CLocalInfoSkills {
public:
    CLocalInfoSkills();
    explicit CLocalInfoSkills(const std::vector<STransportSkill>& newSkills);

    int GetSkillLevel(ESkillId id) const;
    void ApplyStatsToPlayerInfo(CInitialPlayerInfo& info) const; // the remaining skills take effect during a run

    OrderedMap<ESkillId, int> skills;
};
