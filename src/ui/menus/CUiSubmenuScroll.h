#pragma once
#include "platform/ui/ScrollView.h"
#include "ui/menus/CUiSubmenuPart.h"

// Disables the scroll view while the menu is closed.
class CUiSubmenuScroll final : public CUiSubmenuPart<ScrollView> {
    DESCRIBED(CUiSubmenuScroll)
};
