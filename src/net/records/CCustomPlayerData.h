#pragma once
#include "data/ids/ECustomPlayerData.h"
#include "platform/core/Describe.h"

// One of the flags that the server stores for the game.
struct CCustomPlayerData {
    DESCRIBED(CCustomPlayerData)
    ECustomPlayerData id = ECustomPlayerData::None;
    bool value = false;
};
