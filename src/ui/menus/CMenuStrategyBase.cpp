/*
 * Describes the common base of the menu animations, which has no authored fields.
 */
#include "ui/menus/CMenuStrategyBase.h"

DESCRIBE(CMenuStrategyBase, Record)
END
