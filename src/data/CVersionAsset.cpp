/*
 * Describes the asset's four fields and builds the full version: "1.4" with bundle 57 gives
 * "1.4/(57)".
 */
#include "data/CVersionAsset.h"
#include "platform/text/Text.h"

DESCRIBE(CVersionAsset, CScriptableSingleton<CVersionAsset>)
    FIELDS(majorVersion, minorVersion, androidBundleVersion, iOsBundleVersion)
END

std::string CVersionAsset::FullVersion() const { return majorVersion + "/(" + ToText(androidBundleVersion) + ")"; }
