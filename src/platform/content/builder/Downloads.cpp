/*
 * Compresses every regular file below the package's AssetBundles folder into the target folder,
 * keeping the subfolders.
 */
#include "platform/content/builder/Downloads.h"
#include "platform/storage/Compression.h"
#include "platform/storage/Files.h"
#include <filesystem>

bool Downloads::Make(const std::string& package, const std::string& folder) {
    bool isWhole = true;
    const std::filesystem::path bundles = package + "/AssetBundles";
    for (const auto& one : std::filesystem::recursive_directory_iterator(bundles))
        if (one.is_regular_file()) {
            const std::string path = folder + "/" + one.path().lexically_relative(bundles).generic_string();
            const std::optional<Bytes> bundle = Files::Read(one.path().string());
            // A failure doesn't end the loop: the remaining files are still written, and the
            // result stays false.
            isWhole &= bundle && Files::Write(path, Compression::PackForDownload(*bundle));
        }
    return isWhole;
}
