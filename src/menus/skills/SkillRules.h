// What can be learnt, and why not. Rows, buttons and badges ask the same questions here, so that they can't disagree.
#pragma once
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include "platform/core/Enum.h"

namespace SkillRules {
ENUM(ERefusal, uint8_t, None, MaxedOut, AtLimit, LevelTooLow, NotEnoughSilver, NotEnoughSkillPoints,
     NotEnoughPerkPoints, RequirementsNotMet, AlreadyBought)

// The next level of a skill that the player has taken up to this one; -1: not at all.
ERefusal CheckSkill(ESkillId id, int level);
int SilverFor(int level);                   // nothing for the very first skill: it is a gift
int LevelThatOpens(ESkillId id, int level); // of the player

ERefusal CheckPerk(EPerkId id);
bool AreRequirementsMet(EPerkId id); // else nobody hears of it

const char* Explain(ERefusal refusal); // the key of its text
} // namespace SkillRules
