/*
 * Registers the floating text together with its authored id.
 */
#include "battle/view/CFloatingTextPart.h"

DESCRIBE(CFloatingTextPart, CFloatingTextPartBase)
    FIELDS(id)
END
