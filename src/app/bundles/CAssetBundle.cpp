/*
 * Describes the authored id and creates the enum attribute for EBundleId.
 */
#include "app/bundles/CAssetBundle.h"
#include "engine/bundles/CBundleEnumAttribute.h"

static const CBundleEnumAttribute bundleNames(&EnumOf<EBundleId>);

DESCRIBE(CAssetBundle, CBaseAssetBundle)
    FIELDS(id)
END
