#include "data/CVersionAsset.h"

DESCRIBE(CVersionAsset, CScriptableSingleton<CVersionAsset>)
    FIELDS(majorVersion, minorVersion, androidBundleVersion, iOsBundleVersion)
END

std::string CVersionAsset::FullVersion() const {
    return majorVersion + "/(" + std::to_string(androidBundleVersion) + ")";
}
