#pragma once
#include "platform/ui/RectMask.h"
#include "ui/menus/CUiSubmenuPart.h"

// Its rectangular mask costs nothing while the menu is closed.
class CUiSubmenuRect2dMask final : public CUiSubmenuPart<RectMask> {
    DESCRIBED(CUiSubmenuRect2dMask)
};
