#pragma once
#include "agents/player/CPlayer.h"
#include <functional>
#include <vector>

// How everybody finds the hero, before he has come and after.
class CPlayerReference {
public:
    Ref<CPlayer> Player;

    // At once when he is there, else as soon as he comes.
    void AddOnPlayerInitialSpawn(std::function<void(CPlayer&)> callback);
    void OnPlayerInitialSpawn(CPlayer& player);

private:
    std::vector<std::function<void(CPlayer&)>> waiting;
};
