#pragma once
#include "platform/content/Hash128.h"
#include "platform/content/Record.h"

class BuildContext;
struct PackedBundle;

// What is known of one bundle. Authors only name it; the content build fills in what it packed.
class CAssetBundleBase : public Record {
    DESCRIBED(CAssetBundleBase)

public:
    virtual std::string ManifestName() const = 0;
    virtual std::string bundleServerUrl() const = 0; // scheme, host and base folder
    virtual std::string gameVersion() const = 0;     // the version's folder on that server
    virtual int Id() const = 0;

    const std::string& Filename() const { return filename; }
    uint32_t Crc() const { return crc; } // 0: not checked
    ::Hash128 Hash128() const;           // tells versions of one file apart
    int64_t SizeInKb() const { return sizeInKb; }
    float CachedSizeInMb() const; // with one digit after the point
    // Those that must be there, too. What these need in turn is not looked at, so all of it is listed here.
    const std::vector<Ref<CAssetBundleBase>>& Dependencies() const { return dependencies; }
    bool IsLocalBundle() const { return isLocalBundleOnAndroid; } // comes with the game

    void OnBuild(BuildContext& context);
    std::string fullBundlePath() const;
    std::string PackagedFilePath() const;
    const std::string& DownloadPath(); // made at the first question, and kept

protected:
    // authored; from filename on by the build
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
