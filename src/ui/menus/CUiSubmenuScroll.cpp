/*
 * Describes the part that switches a ScrollView and adds no fields.
 */
#include "ui/menus/CUiSubmenuScroll.h"

DESCRIBE(CUiSubmenuScroll, CUiSubmenuPart<ScrollView>)
END
