#pragma once
#include "platform/core/Describe.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Bytes.h"
#include "platform/storage/MappedFile.h"
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Finds assets: in a packed file, or in the text content while it is being built.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual Object* Find(std::string_view path) = 0; // loads or builds it on first use; null if there is none
    virtual std::optional<std::string> Text(std::string_view path) = 0;
    virtual std::vector<std::string> Paths(std::string_view folder) = 0; // all paths below the folder, sorted
    virtual bool Unload(Object* asset) = 0;                              // false: the asset is from another source

protected:
    template <class Entries>
    static std::vector<std::string> PathsBelow(std::string_view folder, const Entries& entries) {
        std::vector<std::string> paths;
        std::string begin = folder.empty() ? "" : std::string(folder) + "/";
        for (auto one = entries.lower_bound(begin); one != entries.end() && one->first.starts_with(begin); ++one)
            paths.push_back(one->first);
        return paths;
    }
};

ENUM(AssetKind, uint8_t, Record, Template, Scene, Text)

// A file of packed assets.
class AssetPack : public AssetSource {
public:
    struct Entry {
        AssetKind kind;
        uint64_t offset;
        uint64_t size;
    };

    // `bundle`: the prefix in paths to its assets, "Bundle:Name"; empty for built-in content.
    static std::unique_ptr<AssetPack> Open(Bytes bytes, std::string_view bundle, std::string* why = nullptr);
    // Maps the file into memory, so only the assets in use are read.
    static std::unique_ptr<AssetPack> Open(std::shared_ptr<const MappedFile> file, std::string_view bundle,
                                           std::string* why = nullptr);
    static Bytes Write(const std::map<std::string, std::pair<AssetKind, Bytes>>& assets);
    ~AssetPack() override;

    Object* Find(std::string_view path) override;
    std::optional<std::string> Text(std::string_view path) override;
    std::vector<std::string> Paths(std::string_view folder) override { return PathsBelow(folder, entries); }
    bool Unload(Object* asset) override;
    std::optional<Scenes::Source> OpenScene(std::string_view name);
    // Keeps the loaded assets alive until the program ends, independent of this pack.
    void KeepLoadedAssets();

private:
    static std::unique_ptr<AssetPack> Open(std::shared_ptr<const void> owner, std::span<const uint8_t> bytes,
                                           std::string_view bundle, std::string* why);
    std::span<const uint8_t> BytesOf(const Entry& entry) const { return bytes.subspan(entry.offset, entry.size); }
    Object* Make(const std::string& path, const Entry& entry);

    std::shared_ptr<const void> owner; // of the bytes
    std::span<const uint8_t> bytes;
    std::string bundle;
    std::map<std::string, Entry, std::less<>> entries;
    std::map<std::string, std::unique_ptr<Object>, std::less<>> loaded;
};
