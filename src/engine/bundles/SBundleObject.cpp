/*
 * Describes an asset name as the single field fileName.
 */
#include "engine/bundles/SBundleObject.h"

DESCRIBE(SBundleObject)
    FIELDS(fileName)
END
