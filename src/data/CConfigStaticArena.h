/*
 * The actual arena table: its constructor fills the inherited containers.
 */
#pragma once
#include "data/CConfigStaticArenaBase.h"

class CConfigStaticArena final : public CConfigStaticArenaBase {
public:
    CConfigStaticArena();

private:
    void SetRewards();
};
