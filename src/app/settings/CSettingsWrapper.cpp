/*
 * Keeps the game version next to the global settings and sets both to their defaults together.
 */
#include "app/settings/CSettingsWrapper.h"
#include "data/CVersionAsset.h"
#include "platform/text/Version.h"

DESCRIBE(CSettingsWrapper)
    SOME_FIELDS(version)
END

std::string CSettingsWrapper::CurrentGameVersion() {
    // Empty if there is no version asset or its version can't be parsed.
    const CVersionAsset* asset = CVersionAsset::Instance();
    return asset && Version::Parse(asset->MajorVersion()) ? asset->MajorVersion() : "";
}

void CSettingsWrapper::LoadAllDefaults() {
    version = CurrentGameVersion();
    Global.LoadDefaults();
    Global.Apply();
}
