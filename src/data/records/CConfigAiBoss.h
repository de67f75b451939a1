/*
 * Extends the common AI record with what a boss needs for his introduction and for pushing the
 * player.
 */
#pragma once
#include "data/ids/ESerializedBossShowroomSound.h"
#include "data/records/CConfigAi.h"

class CConfigAiBoss final : public CConfigAi {
    DESCRIBED(CConfigAiBoss)

public:
    void OnBuild(BuildContext& context);

    SBundleLink showroomGraphics;
    float collisionForceToPlayer = 15;
    ESerializedBossShowroomSound showroomSound = ESerializedBossShowroomSound::None;
};
