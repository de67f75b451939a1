#pragma once
#include "engine/CExtendedBehaviour.h"

class COverridePlayerInfoPreset;

// Gives the hero random gear, chosen by the program's seed: ten successive seeds cover every kind of weapon, every
// super item, every champion's ability and every companion.
class CRandomLoadout final : public CExtendedBehaviour {
    DESCRIBED(CRandomLoadout)

protected:
    void OnCreate() override;

private:
    Ref<COverridePlayerInfoPreset> loadout; // authored
};
