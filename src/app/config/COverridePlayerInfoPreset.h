#pragma once
#include "platform/content/Record.h"
#include "run/CInitialPlayerInfo.h"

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
