/*
 * Describes the class by its base alone, as it adds no fields.
 */
#include "app/bundles/CBaseAssetBundle.h"

DESCRIBE(CBaseAssetBundle, CAssetBundleBase)
END
