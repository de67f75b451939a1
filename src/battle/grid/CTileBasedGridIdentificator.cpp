/*
 * Describes `gridElementType` as a field, so that authored content can set it.
 */
#include "battle/grid/CTileBasedGridIdentificator.h"

DESCRIBE(CTileBasedGridIdentificator, CExtendedBehaviourBase)
    FIELDS(gridElementType)
END
