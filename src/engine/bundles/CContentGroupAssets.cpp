/*
 * Describes the assets group, which adds no fields to its base.
 */
#include "engine/bundles/CContentGroupAssets.h"

DESCRIBE(CContentGroupAssets, CContentGroupBase)
END
