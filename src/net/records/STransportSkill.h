#pragma once
#include "data/ids/ESkillId.h"
#include "platform/core/Describe.h"

// A skill of the account.
struct STransportSkill {
    DESCRIBED(STransportSkill)
    ESkillId id = ESkillId::None;
    int level = 0;
};
