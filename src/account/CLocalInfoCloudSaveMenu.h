#pragma once
#include "platform/core/Describe.h"

// When the player was last reminded to keep his account safe.
struct CLocalInfoCloudSaveMenu {
    DESCRIBED(CLocalInfoCloudSaveMenu)

    void SetShown();

    int LastShowGameCount = 0; // games played by then
};
