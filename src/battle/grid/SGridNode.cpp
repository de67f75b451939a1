/*
 * Registers x and y as the described fields of SGridNode.
 */
#include "battle/grid/SGridNode.h"

DESCRIBE(SGridNode)
    FIELDS(x, y)
END
