/*
 * Registers the list type with CScrollRectPoolBase as its base.
 */
#include "tests/content/pages/testScrollPool.h"

DESCRIBE(testScrollPool, CScrollRectPoolBase)
END
