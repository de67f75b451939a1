// Packed content that comes and goes while the game runs: from its package, or from the web through a cache.
#pragma once
#include "platform/content/Bundle.h"
#include "platform/content/Hash128.h"
#include "platform/network/HttpRequest.h"
#include "platform/storage/Bytes.h"
#include <memory>
#include <string>
#include <string_view>

// A bundle on its way. Whoever drops it gives it up.
class BundleLoad {
public:
    bool IsDone();
    float Progress();
    HttpResult Result();
    std::string ErrorText();
    // The bundle, once; null for damaged data, or when it is loaded already.
    Bundle* Take();
    void Abort();

    struct Reading; // what a worker thread fills
    BundleLoad(std::string_view name, uint32_t crc) : name(name), crc(crc) {}

private:
    friend struct BundleRoad;
    void Receive();

    std::string name;
    uint32_t crc;
    std::shared_ptr<HttpRequest> call; // while it is fetched from the web
    std::shared_ptr<Reading> reading;
    std::string cachePath; // where a download belongs
    Hash128 hash;
    size_t size = 0;
    std::string error;
    bool failed = false;
    bool aborted = false;
    bool taken = false;
};

namespace Bundles {
// From the cache, else downloaded into it: bundles travel squeezed, and may not be larger than their `size` in bytes
// when they are here. A path without "://" is read from the package.
std::shared_ptr<BundleLoad> Fetch(std::string_view addressOrPackagedPath, Hash128 hash, uint32_t crc, size_t size);
std::shared_ptr<BundleLoad> Open(std::string_view path, uint32_t crc);
bool IsReady();
bool IsCached(std::string_view fileName, Hash128 hash);
void DropOthers(std::string_view fileName, Hash128 keep);
} // namespace Bundles
