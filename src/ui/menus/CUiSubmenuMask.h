#pragma once
#include "platform/ui/Mask.h"
#include "ui/menus/CUiSubmenuPart.h"

// Its mask costs nothing while the menu is closed.
class CUiSubmenuMask final : public CUiSubmenuPart<Mask> {
    DESCRIBED(CUiSubmenuMask)
};
