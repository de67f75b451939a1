/*
 * Loads bundles in steps that the caller drives by polling. Fetch chooses between a packaged file,
 * a cached file and a download; the BundleLoad then moves on when IsDone, Progress or Take is
 * called, while worker threads read, check and open the data. The worker and the load share a
 * Reading, whose `done` flag hands the result over. Take turns the opened pack into a Bundle and
 * registers it with Content, which keeps a plain pointer, so the pack must be removed there before
 * it is freed.
 */
#include "platform/content/Bundles.h"
#include "platform/content/AssetPack.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/network/Http.h"
#include "platform/scene/Frame.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Compression.h"
#include "platform/storage/Files.h"
#include "platform/storage/MappedFile.h"
#include <atomic>
#include <filesystem>

DESCRIBE(Bundle, Object)
END

Bundle::Bundle() = default;
// Content would otherwise keep a pointer to the freed pack. After Unload the pack is already null
// and nothing is left to remove.
Bundle::~Bundle() {
    if (pack)
        Content::RemoveSource(pack.get());
}

Object* Bundle::Find(std::string_view name) { return pack ? pack->Find(name) : nullptr; }
std::string Bundle::PathOf(std::string_view name) const { return std::string(Name()) + ":" + std::string(name); }

std::vector<Object*> Bundle::LoadParts(std::string_view name) {
    std::vector<Object*> parts;
    if (Object* whole = Find(name))
        parts.push_back(whole);
    if (pack)
        for (const std::string& path : pack->Paths(name))
            if (Object* part = Find(path))
                parts.push_back(part);
    return parts;
}

void Bundle::Unload(bool objectsToo) {
    if (!pack)
        return;
    // The order matters: Content must forget the pack before it is freed, and KeepLoadedAssets
    // needs the pack to exist still.
    Content::RemoveSource(pack.get());
    if (!objectsToo)
        pack->KeepLoadedAssets();
    pack.reset();
    Destroy(this);
}

// Filled by a worker thread that reads, checks and opens the bundle.
struct BundleLoad::Reading {
    // Set last by the worker. Until it is true, `pack` and `why` belong to the worker and no other
    // thread may read them.
    std::atomic<bool> done = false;
    std::unique_ptr<AssetPack> pack;
    std::string why;
};

namespace {
std::vector<Ref<Bundle>> opened; // unloaded by App::Reset, so that no test depends on an earlier one
void UnloadAll() {
    for (const Ref<Bundle>& bundle : std::exchange(opened, {}))
        if (bundle)
            bundle->Unload(true);
}
const bool areBundlesRegistered [[maybe_unused]] = (Frame::AddReset(&UnloadAll), true);

// Without a slash rfind gives npos, and npos + 1 is 0, so the whole text is the name.
// "maps/cave.pack" and "cave.pack" both give "cave.pack", which BundleNameOf shortens to "cave".
std::string FileOf(std::string_view address) { return std::string(address.substr(address.rfind('/') + 1)); }
std::string BundleNameOf(std::string_view fileName) { return std::string(fileName.substr(0, fileName.rfind('.'))); }

std::string CacheFolder(std::string_view fileName) { return Files::DataFolder() + "/bundles/" + std::string(fileName); }
std::string CachePath(std::string_view fileName, const Hash128& hash) {
    return CacheFolder(fileName) + "/" + hash.Text();
}

// Memory-mapped: a late chapter loads most bundles of the earlier ones, but reads little of them.
void OpenMapped(BundleLoad::Reading& reading, const std::string& path, const std::string& name, uint32_t crc) {
    // A failure leaves `pack` null and the reason in `why`. A crc of 0 means that no checksum is
    // compared.
    std::shared_ptr<const MappedFile> file = MappedFile::Open(path);
    if (!file)
        reading.why = "no such file: " + path;
    else if (crc != 0 && Cipher::Crc32(file->View()) != crc)
        reading.why = "damaged: " + path;
    else
        reading.pack = AssetPack::Open(std::move(file), name, &reading.why);
}

// A damaged file in the cache is deleted, so that the next attempt downloads it again.
std::shared_ptr<BundleLoad::Reading> Read(std::string path, std::string name, uint32_t crc, bool isCached) {
    auto reading = std::make_shared<BundleLoad::Reading>();
    // The lambda copies the shared pointer, so the Reading outlives a BundleLoad that is dropped
    // before the worker ends.
    Threads::Run([=] {
        OpenMapped(*reading, path, name, crc);
        if (isCached && !reading->pack)
            Files::Remove(path);
        reading->done = true;
    });
    return reading;
}

// Checks a download completely before it is written to the cache.
std::shared_ptr<BundleLoad::Reading> StoreDownload(std::string body, std::string path, std::string name, uint32_t crc,
                                                   Hash128 hash, size_t size) {
    auto reading = std::make_shared<BundleLoad::Reading>();
    Threads::Run([=, body = std::move(body)] {
        // The crc and the hash both cover the unpacked bytes. Since they are compared here, the
        // file is opened below with crc 0 and isn't summed a second time.
        const std::optional<Bytes> bytes = Compression::UnpackWithin(AsBytes(body), size);
        if (!bytes || (crc != 0 && Cipher::Crc32(*bytes) != crc) || Hash128::Of(*bytes) != hash)
            reading->why = "the download is damaged: " + name;
        else if (!Files::Write(path, *bytes))
            reading->why = "cannot write " + path;
        else
            OpenMapped(*reading, path, name, 0);
        reading->done = true;
    });
    return reading;
}
} // namespace

struct BundleLoader {
    static std::shared_ptr<BundleLoad> Read(const std::string& path, const std::string& name, uint32_t crc,
                                            bool isCached) {
        auto load = std::make_shared<BundleLoad>(name, crc);
        load->reading = ::Read(path, name, crc, isCached);
        return load;
    }
    static std::shared_ptr<BundleLoad> Download(std::string_view address, const std::string& fileName,
                                                const Hash128& hash, uint32_t crc, size_t size) {
        auto load = std::make_shared<BundleLoad>(BundleNameOf(fileName), crc);
        load->hash = hash;
        load->size = size;
        load->cachePath = CachePath(fileName, hash);
        load->call = Http::Get(address, Compression::Longest(size));
        return load;
    }
    // Gives a load that is finished from the start, so callers meet a bad name through the same
    // IsDone, Result and ErrorText as a failed download.
    static std::shared_ptr<BundleLoad> Refuse(const std::string& why) {
        auto load = std::make_shared<BundleLoad>("", 0);
        load->failed = true;
        load->error = why;
        return load;
    }
};

// Starts the second stage once the download has ended. It runs only when the load is polled, and
// the test of `reading` keeps it from storing the same body twice.
void BundleLoad::Receive() {
    if (!call || reading || !call->IsDone())
        return;
    if (call->Result() == HttpResult::Ok)
        reading = StoreDownload(call->Text(), cachePath, name, crc, hash, size);
    else
        failed = true;
}

bool BundleLoad::IsDone() {
    Receive();
    return aborted || failed || (reading && reading->done);
}

float BundleLoad::Progress() {
    if (IsDone())
        return 1;
    // The download fills the range up to 0.99, so half of it shows as 0.495. The value stays at
    // 0.99 while the worker checks and opens the file.
    return call && !reading ? 0.99f * call->Progress() : 0.99f;
}

HttpResult BundleLoad::Result() {
    if (call && call->IsDone() && call->Result() != HttpResult::Ok)
        return call->Result();
    return failed || aborted ? HttpResult::NetworkError : HttpResult::Ok;
}

std::string BundleLoad::ErrorText() {
    if (!error.empty())
        return error;
    if (reading && reading->done && !reading->why.empty())
        return reading->why;
    return call ? call->ErrorText() : "";
}

Bundle* BundleLoad::Take() {
    if (!IsDone() || taken || !reading || aborted)
        return nullptr;
    // Set before the pack is checked, so damaged data is logged once and later calls just return
    // null.
    taken = true;
    if (!reading->pack) {
        Log::Error("A bundle cannot be opened: " + reading->why);
        return nullptr;
    }
    auto* bundle = new Bundle();
    bundle->SetName(name);
    bundle->pack = std::move(reading->pack);
    Content::AddBundle(name, bundle->pack.get());
    // Drops entries whose bundle has been destroyed since, so the list doesn't grow with each
    // load.
    std::erase(opened, nullptr);
    opened.emplace_back(bundle);
    return bundle;
}

void BundleLoad::Abort() {
    if (call)
        call->Abort();
    aborted = true;
}

namespace Bundles {
std::shared_ptr<BundleLoad> Fetch(std::string_view address, Hash128 hash, uint32_t crc, size_t size) {
    std::string fileName = FileOf(address);
    // The file name becomes a folder in the cache path, so it is checked before any path is built
    // from it.
    if (!Files::IsPlainName(fileName))
        return BundleLoader::Refuse("invalid bundle name: " + std::string(address));
    if (address.find("://") == std::string_view::npos)
        return Open(address, crc);
    if (IsCached(fileName, hash))
        return BundleLoader::Read(CachePath(fileName, hash), BundleNameOf(fileName), crc, true);
    return BundleLoader::Download(address, fileName, hash, crc, size);
}

std::shared_ptr<BundleLoad> Open(std::string_view path, uint32_t crc) {
    return BundleLoader::Read(std::string(path), BundleNameOf(FileOf(path)), crc, false);
}

// The cache needs no preparation. If it can't be written, the load itself fails.
bool IsReady() { return true; }

bool IsCached(std::string_view fileName, Hash128 hash) {
    return Files::IsPlainName(fileName) && Files::Exists(CachePath(fileName, hash));
}

void DropOthers(std::string_view fileName, Hash128 keep) {
    if (!Files::IsPlainName(fileName))
        return;
    // If the folder doesn't exist, the iterator equals the end and nothing is removed.
    std::error_code ignored;
    for (auto& one : std::filesystem::directory_iterator(CacheFolder(fileName), ignored))
        // Compares the stem, to keep a file that is being written now ("HASH.new").
        if (one.path().stem() != keep.Text())
            Files::Remove(one.path().string());
}
} // namespace Bundles
