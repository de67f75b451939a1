#pragma once
#include "run/CInitialPlayerInfo.h"
#include <memory>

// Keeps the loadout from the menus until the battle begins. It is shared, not copied: the map still sets the chapter.
class CPersistentPlayerInfo {
public:
    const std::shared_ptr<CInitialPlayerInfo>& InitialPlayerInfo() const { return initialPlayerInfo; }
    void SetInitialPlayerInfo(std::shared_ptr<CInitialPlayerInfo> info) { initialPlayerInfo = std::move(info); }
    void TryCrateNewPlayerInfo(); // a developer's preset goes before everything else

private:
    std::shared_ptr<CInitialPlayerInfo> initialPlayerInfo;
};
