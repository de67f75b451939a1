#pragma once
#include "data/ids/ECustomPlayerData.h"
#include "platform/core/Describe.h"

// One of the flags that the game keeps with the account.
struct CCustomPlayerData {
    DESCRIBED(CCustomPlayerData)
    ECustomPlayerData id = ECustomPlayerData::None;
    bool value = false;
};
