#pragma once
#include "run/CInitialPlayerInfo.h"
#include "platform/content/Record.h"

// An authored loadout.
class COverridePlayerInfoPreset : public Record {
    DESCRIBED(COverridePlayerInfoPreset)

public:
    CInitialPlayerInfo overridePlayerInfo;
};

// The loadout of the tutorial.
class COverridePlayerTutorialPreset final : public COverridePlayerInfoPreset {
    DESCRIBED(COverridePlayerTutorialPreset)
};
