/*
 * Hands out the developer switches and looks up single overrides in their lists.
 */
#include "app/config/CConfigDebug.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "data/ids/EAbilityId.h"

DESCRIBE(SOverrideSkill)
    FIELDS(id, level)
END

DESCRIBE(CConfigDebug, CScriptableSingleton<CConfigDebug>)
    FIELDS(debugAds, enableLog, enableDebugConsole, enableButtonDebugger, overridePlayerInfo, overrideSkills,
           overridePerks, shaderQuality, tryUseSaveFile, likeABoss, disableFire, playerSpeedMod, useF1AsEscape,
           blockLevelUpMenu, skipTutorial, roomToDebug, firghtRoomProgressToDebug, fakeRoom, abilityToDebug)
END

CConfigDebug& CConfigDebug::Switches() {
    // Holds the default values. It also stands in when a development build has no authored asset,
    // so callers needn't check for null.
    static CConfigDebug off;
#ifdef VANDREL_DEVELOPMENT
    if (CConfigDebug* authored = Instance())
        return *authored;
#endif
    return off;
}

int CConfigDebug::GetOverrideSkillLevel(ESkillId id) const {
    const SOverrideSkill* skill = FindIn(overrideSkills, id, &SOverrideSkill::id);
    // Level 0 can be an authored override, so "none" has to be a negative number.
    return skill ? skill->level : -1;
}

bool CConfigDebug::HaveOverridePerk(EPerkId perk) const { return Contains(overridePerks, perk); }
