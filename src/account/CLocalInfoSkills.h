#pragma once
#include "data/ids/ESkillId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

class CInitialPlayerInfo;
struct STransportSkill;

// What the player has trained for good. Levels count from 0; -1 is not learnt.
class CLocalInfoSkills {
public:
    CLocalInfoSkills();
    explicit CLocalInfoSkills(const std::vector<STransportSkill>& newSkills);

    int GetSkillLevel(ESkillId id) const;
    void ApplyStatsToPlayerInfo(CInitialPlayerInfo& info) const; // the others act during the run

    OrderedMap<ESkillId, int> skills;
};
