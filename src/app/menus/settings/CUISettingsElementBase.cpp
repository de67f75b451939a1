/*
 * Registers the common base of the settings elements, without authored fields.
 */
#include "app/menus/settings/CUISettingsElementBase.h"

DESCRIBE(CUISettingsElementBase, CExtendedBehaviour)
END
