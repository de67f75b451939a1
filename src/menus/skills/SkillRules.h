// Whether a skill or perk can be bought, and why not. Rows, buttons and badges all ask here.
#pragma once
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include "platform/core/Enum.h"

namespace SkillRules {
constexpr int unlockLevel = 2; // of the player
bool AreUnlocked();

ENUM(ERefusal, uint8_t, None, MaxedOut, AtLimit, LevelTooLow, NotEnoughSilver, NotEnoughSkillPoints,
     NotEnoughPerkPoints, RequirementsNotMet, AlreadyBought)

// Checks the next level of a skill. level: the current one; -1: not learned.
ERefusal CheckSkill(ESkillId id, int level);
int SilverFor(int level);                   // 0 for the first skill, which belongs to the tutorial
int LevelThatOpens(ESkillId id, int level); // the player's level that unlocks it

ERefusal CheckPerk(EPerkId id);
bool AreRequirementsMet(EPerkId id); // false: the perk is hidden

const char* TextKey(ERefusal refusal); // of the message that explains it
} // namespace SkillRules
