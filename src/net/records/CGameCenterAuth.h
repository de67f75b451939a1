#pragma once
#include "platform/core/Describe.h"

// What Game Center says about a player. It has nothing to say yet, and travels as an empty record.
struct CGameCenterAuth {
    DESCRIBED(CGameCenterAuth)
};
