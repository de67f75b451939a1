/*
 * Describes the part that switches a RectMask and adds no fields.
 */
#include "ui/menus/CUiSubmenuRect2dMask.h"

DESCRIBE(CUiSubmenuRect2dMask, CUiSubmenuPart<RectMask>)
END
