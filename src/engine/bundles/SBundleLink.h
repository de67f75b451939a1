#pragma once
#include "engine/bundles/SBundleObject.h"

// Names an asset in a bundle that may not be loaded yet. Authored as "TutorialCore:ZombieNormal".
struct SBundleLink {
    DESCRIBED(SBundleLink)
    int BundleId = 0;
    SBundleObject Object;

    bool operator==(const SBundleLink&) const = default;
};
