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

// Where assets come from: a packed file, or the content build while it runs.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual Object* Find(std::string_view path) = 0; // made when it is first asked for; null: there is none
    virtual std::optional<std::string> Text(std::string_view path) = 0;
    virtual std::vector<std::string> Paths(std::string_view folder) = 0; // all below it, sorted
    virtual bool Unload(Object* asset) = 0;                              // false: not from here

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

    // Assets of a bundle know each other by its name and a colon.
    static std::unique_ptr<AssetPack> Open(Bytes bytes, std::string_view bundle, std::string* why = nullptr);
    // Reads only what is asked for.
    static std::unique_ptr<AssetPack> Open(std::shared_ptr<const MappedFile> file, std::string_view bundle,
                                           std::string* why = nullptr);
    static Bytes Write(const std::map<std::string, std::pair<AssetKind, Bytes>>& assets);
    ~AssetPack() override;

    Object* Find(std::string_view path) override;
    std::optional<std::string> Text(std::string_view path) override;
    std::vector<std::string> Paths(std::string_view folder) override { return PathsBelow(folder, entries); }
    bool Unload(Object* asset) override;
    std::optional<Scenes::Source> OpenScene(std::string_view name);
    const std::string& Bundle() const { return bundle; }
    // What is loaded lives on by itself from now on, until the program ends.
    void LetGo();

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
