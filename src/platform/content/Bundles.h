// Packed content that is loaded and unloaded while the game runs. It comes from the package, or from the web through a
// cache.
#pragma once
#include "platform/content/Bundle.h"
#include "platform/content/Hash128.h"
#include "platform/network/HttpRequest.h"
#include "platform/storage/Bytes.h"
#include <memory>
#include <string>
#include <string_view>

// A bundle that is being loaded.
class BundleLoad {
public:
    bool IsDone();
    float Progress();
    HttpResult Result();
    std::string ErrorText();
    // Returns the bundle the first time; null if the data is damaged or it was already taken.
    Bundle* Take();
    void Abort();

    struct Reading; // the result of a worker thread
    BundleLoad(std::string_view name, uint32_t crc) : name(name), crc(crc) {}

private:
    friend struct BundleLoader;
    void Receive();

    std::string name;
    uint32_t crc;
    std::shared_ptr<HttpRequest> call; // the download, if there is one
    std::shared_ptr<Reading> reading;
    std::string cachePath; // where a download is stored
    Hash128 hash;
    size_t size = 0;
    std::string error;
    bool failed = false;
    bool aborted = false;
    bool taken = false;
};

namespace Bundles {
// Loads from the cache, or downloads into it. Downloads are compressed; unpacked, they must not be larger than `size`
// bytes. A path without "://" is read from the package.
std::shared_ptr<BundleLoad> Fetch(std::string_view addressOrPackagedPath, Hash128 hash, uint32_t crc, size_t size);
std::shared_ptr<BundleLoad> Open(std::string_view path, uint32_t crc);
bool IsReady();
bool IsCached(std::string_view fileName, Hash128 hash);
void DropOthers(std::string_view fileName, Hash128 keep);
} // namespace Bundles
