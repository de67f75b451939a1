/*
 * Describes the part that switches a Mask and adds no fields.
 */
#include "ui/menus/CUiSubmenuMask.h"

DESCRIBE(CUiSubmenuMask, CUiSubmenuPart<Mask>)
END
