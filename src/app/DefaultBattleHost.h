#pragma once
#include "app/IBattleHost.h"

// Who stands in for the rest of the game when a battle is opened directly, until a host is set.
struct DefaultBattleHost {
    explicit DefaultBattleHost(std::unique_ptr<IBattleHost> (*make)());
};
