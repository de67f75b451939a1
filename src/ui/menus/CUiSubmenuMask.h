#pragma once
#include "platform/ui/Mask.h"
#include "ui/menus/CUiSubmenuPart.h"

// Disables the mask while the menu is closed, to save rendering time.
class CUiSubmenuMask final : public CUiSubmenuPart<Mask> {
    DESCRIBED(CUiSubmenuMask)
};
