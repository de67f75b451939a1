#pragma once
#include "agents/player/CPlayer.h"
#include <functional>
#include <vector>

// Access to the hero, also before he has spawned.
class CPlayerReference {
public:
    Ref<CPlayer> Player;

    // Called immediately if the hero exists, otherwise when he spawns.
    void AddOnPlayerInitialSpawn(std::function<void(CPlayer&)> callback);
    void OnPlayerInitialSpawn(CPlayer& player);

private:
    std::vector<std::function<void(CPlayer&)>> waiting;
};
