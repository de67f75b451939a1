#pragma once
#include "platform/core/Describe.h"

// When the player was last reminded to link his account to a login.
struct CLocalInfoCloudSaveMenu {
    DESCRIBED(CLocalInfoCloudSaveMenu)

    void SetShown();

    int LastShowGameCount = 0; // number of games played at that time
};
