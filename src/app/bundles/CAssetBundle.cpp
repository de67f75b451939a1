#include "app/bundles/CAssetBundle.h"
#include "engine/bundles/CBundleEnumAttribute.h"

static const CBundleEnumAttribute names(&EnumOf<EBundleId>);

DESCRIBE(CAssetBundle, CBaseAssetBundle)
    FIELDS(id)
END
