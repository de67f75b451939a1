/*
 * Settles which loadout a battle starts with: a preset replaces the present one, and without
 * either the pointer stays null and an error is logged.
 */
#include "run/CPersistentPlayerInfo.h"
#include "app/config/CConfigDebug.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "platform/core/Log.h"

void CPersistentPlayerInfo::TryCrateNewPlayerInfo() {
    if (auto preset = CConfigDebug::Switches().overridePlayerInfo)
        initialPlayerInfo = std::make_shared<CInitialPlayerInfo>(preset->overridePlayerInfo);
    else if (!initialPlayerInfo)
        Log::Error("Nejdeš z menu ani nemam nastavene zadne override player info - takže to nepojede");
}
