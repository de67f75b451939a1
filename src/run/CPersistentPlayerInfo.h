#pragma once
#include "run/CInitialPlayerInfo.h"
#include <memory>

// Passes the loadout from the menus to the battle. Shared, not copied, since the map still sets the chapter.
class CPersistentPlayerInfo {
public:
    const std::shared_ptr<CInitialPlayerInfo>& InitialPlayerInfo() const { return initialPlayerInfo; }
    void SetInitialPlayerInfo(std::shared_ptr<CInitialPlayerInfo> info) { initialPlayerInfo = std::move(info); }
    void TryCrateNewPlayerInfo(); // a developer's preset has priority

private:
    std::shared_ptr<CInitialPlayerInfo> initialPlayerInfo;
};
