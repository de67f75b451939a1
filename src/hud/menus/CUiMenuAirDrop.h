#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "hud/menus/CMenuIngameBase.h"

// A crate that fell from the sky: a strip of abilities, one of which it holds.
class CUiMenuAirDrop final : public CMenuIngameBase {
    DESCRIBED(CUiMenuAirDrop)

public:
    void InitOpening(EAbilityDropSource source, std::function<void()> dismiss);
};
