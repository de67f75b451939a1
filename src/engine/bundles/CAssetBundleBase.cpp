/*
 * Completes a bundle's record during the content build and turns its fields into paths, a hash and
 * a size at run time. OnBuild only registers a callback; once everything is packed, Complete finds
 * the bundle's own entry by name, copies its data and gathers its dependencies. The paths all end
 * in the filename set there, so they are of use only for a built record.
 */
#include "engine/bundles/CAssetBundleBase.h"
#include "engine/bundles/CAssetBundlePaths.h"
#include "platform/content/BuildContext.h"
#include "platform/maths/Maths.h"
#include <algorithm>

DESCRIBE(CAssetBundleBase, Record)
    FIELDS(isLocalBundleOnAndroid, isLocalBundleOnIOs, filename, crc, currentHash128, sizeInKb, dependencies)
END

void CAssetBundleBase::OnBuild(BuildContext& context) {
    // The callback keeps `this` and a reference to the context, so both must live until packing is
    // over.
    context.AfterPacking([this, &context](const std::vector<PackedBundle>& packed) { Complete(packed, context); });
}

void CAssetBundleBase::Complete(const std::vector<PackedBundle>& packed, BuildContext& context) {
    auto find = [&packed](std::string_view name) { return std::ranges::find(packed, name, &PackedBundle::name); };
    auto own = find(Name());
    if (own == packed.end())
        return context.Error("the bundle " + std::string(Name()) + " is empty", this);
    filename = own->fileName;
    crc = own->crc;
    currentHash128 = own->hash.Text();
    // Rounds up to whole kilobytes: 1000 bytes give 1, 1001 give 2.
    sizeInKb = static_cast<int64_t>(own->size + 999) / 1000;

    std::vector<std::string> needed(own->needs.begin(), own->needs.end());
    // Follows indirect needs: if A needs B and B needs C, C is appended and visited later. The two
    // tests keep cycles from running forever.
    for (size_t i = 0; i < needed.size(); i++) // `needed` grows during the loop
        if (auto other = find(needed[i]); other != packed.end())
            for (const std::string& more : other->needs)
                if (more != Name() && !Contains(needed, more))
                    needed.push_back(more);
    dependencies.clear();
    for (auto* record : context.All<CAssetBundleBase>())
        if (Contains(needed, record->Name())) {
            dependencies.push_back(record);
            if (IsLocalBundle() && !record->IsLocalBundle())
                context.Error(std::string(Name()) + " comes with the game, but " + std::string(record->Name()) +
                                  ", which it needs, does not",
                              this);
        }
}

Hash128 CAssetBundleBase::Hash128() const { return ::Hash128::Parse(currentHash128).value_or(::Hash128()); }

float CAssetBundleBase::CachedSizeInMb() const {
    float megabytes = static_cast<float>(sizeInKb) / 1000.0f;
    // Ties go to the even digit: 1250 kB is 1.25 MB, 12.5 tenths, and becomes 1.2. A bundle of 40
    // kB becomes 0.
    return static_cast<float>(RoundHalfEven(static_cast<double>(megabytes) * 10) / 10.0);
}

std::string CAssetBundleBase::fullBundlePath() const { return CAssetBundlePaths::AssetsBundlePath() + "/" + filename; }

std::string CAssetBundleBase::PackagedFilePath() const {
    return CAssetBundlePaths::PackagedBundlePath() + "/" + filename;
}

const std::string& CAssetBundleBase::DownloadPath() {
    // Server and version are read only while the path is empty; later changes to them have no
    // effect.
    if (downloadPath.empty())
        downloadPath = bundleServerUrl() + "/" + gameVersion() + "/" + std::string(CAssetBundlePaths::PlatformName) +
                       "/" + filename;
    return downloadPath;
}
