#include "engine/bundles/SBundleLink.h"

DESCRIBE(SBundleLink)
    FIELDS(BundleId, Object)
END
