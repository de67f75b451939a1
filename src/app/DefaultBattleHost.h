#pragma once
#include "app/IBattleHost.h"

// Registers the host that a battle uses if its scene is opened directly, until SetBattleHost is called.
struct DefaultBattleHost {
    explicit DefaultBattleHost(std::unique_ptr<IBattleHost> (*make)());
};
