#pragma once
#include "platform/core/Describe.h"

// A player's credentials from Game Center. They have no fields yet and are sent as an empty object.
struct CGameCenterAuth {
    DESCRIBED(CGameCenterAuth)
};
