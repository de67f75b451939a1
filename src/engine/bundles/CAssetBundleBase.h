#pragma once
#include "platform/content/Hash128.h"
#include "platform/content/Record.h"

class BuildContext;
struct PackedBundle;

// Data about a bundle. Authors only name it; the content build adds the rest.
class CAssetBundleBase : public Record {
    DESCRIBED(CAssetBundleBase)

public:
    virtual std::string ManifestName() const = 0;
    virtual std::string bundleServerUrl() const = 0; // scheme, host and base folder
    virtual std::string gameVersion() const = 0;     // folder of this version on that server
    virtual int Id() const = 0;

    const std::string& Filename() const { return filename; }
    uint32_t Crc() const { return crc; } // 0: not checked
    ::Hash128 Hash128() const;           // identifies the version of the file
    int64_t SizeInKb() const { return sizeInKb; }
    float CachedSizeInMb() const; // rounded to one decimal place
    // The bundles that it needs, including indirect dependencies, because loading doesn't follow the dependencies of
    // these.
    const std::vector<Ref<CAssetBundleBase>>& Dependencies() const { return dependencies; }
    bool IsLocalBundle() const { return isLocalBundleOnAndroid; } // included in the game's package

    void OnBuild(BuildContext& context);
    std::string fullBundlePath() const;
    std::string PackagedFilePath() const;
    const std::string& DownloadPath(); // created at the first call

protected:
    // authored; the fields from `filename` on are set by the build
    bool isLocalBundleOnAndroid = false;
    bool isLocalBundleOnIOs = false;
    std::string filename;
    uint32_t crc = 0;
    std::string currentHash128;
    int64_t sizeInKb = 0;
    std::vector<Ref<CAssetBundleBase>> dependencies;

private:
    void Complete(const std::vector<PackedBundle>& packed, BuildContext& context);
    std::string downloadPath;
};
