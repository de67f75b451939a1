/*
 * Describes the authored id, which lets one class serve several menus.
 */
#include "app/menus/CUiMenuPersistent.h"

DESCRIBE(CUiMenuPersistent, CMenuBase)
    FIELDS(menuId)
END
