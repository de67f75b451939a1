/*
 * Registers a behaviour that adds nothing to its base class.
 */
#include "app/CIosStatusBar.h"

DESCRIBE(CIosStatusBar, CExtendedBehaviour)
END
