/*
 * Keeps the version numbers in a singleton asset with read-only getters, while the bundle id is a
 * constant in the code and not part of the asset.
 */
#pragma once
#include "engine/CScriptableSingleton.h"

// The version of this build.
class CVersionAsset final : public CScriptableSingleton<CVersionAsset> {
    DESCRIBED(CVersionAsset)

public:
    static constexpr CAssetPathAttribute assetPath{"Version"};
    static constexpr const char* PACKAGE_NAME = "com.vandrel.game";

    std::string BundleId() const { return PACKAGE_NAME; }
    const std::string& MajorVersion() const { return majorVersion; } // "1.4"
    const std::string& MinorVersion() const { return minorVersion; }
    // Gives the Android number, the same one that FullVersion shows in brackets.
    int BundleVersion() const { return androidBundleVersion; }
    std::string FullVersion() const;

private:
    // authored
    std::string majorVersion;
    std::string minorVersion;
    int androidBundleVersion = 0;
    int iOsBundleVersion = 0;
};
