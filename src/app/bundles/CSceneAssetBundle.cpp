/*
 * Describes the authored id and creates the enum attribute for ESceneBundleId.
 */
#include "app/bundles/CSceneAssetBundle.h"
#include "engine/bundles/CBundleEnumAttribute.h"

static const CBundleEnumAttribute sceneNames(&EnumOf<ESceneBundleId>);

DESCRIBE(CSceneAssetBundle, CSceneAssetBundleBase)
    FIELDS(id)
END
