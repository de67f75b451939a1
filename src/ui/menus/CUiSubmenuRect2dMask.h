#pragma once
#include "platform/ui/RectMask.h"
#include "ui/menus/CUiSubmenuPart.h"

// Disables the rectangular mask while the menu is closed, to save rendering time.
class CUiSubmenuRect2dMask final : public CUiSubmenuPart<RectMask> {
    DESCRIBED(CUiSubmenuRect2dMask)
};
