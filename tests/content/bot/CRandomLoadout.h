#pragma once
#include "engine/CExtendedBehaviour.h"

class COverridePlayerInfoPreset;

// Arms the hunter before his run, each seed another way: ten of them bring every kind of weapon, every super item,
// every champion's gift and every companion. The lists are the records themselves.
class CRandomLoadout final : public CExtendedBehaviour {
    DESCRIBED(CRandomLoadout)

protected:
    void OnCreate() override;

private:
    Ref<COverridePlayerInfoPreset> loadout; // authored
};
