#pragma once
#include "hud/menus/CUiMenuAirDropElementBase.h"

// A card in the list of possible abilities. A tap explains it.
class CUiMenuAirDropElementInfo final : public CUiMenuAirDropElementBase {
    DESCRIBED(CUiMenuAirDropElementInfo)

public:
    void OnInfoButtonClick();
};
