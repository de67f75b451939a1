/*
 * Writes and reads a pack: a mark and a count, then a directory of paths with kind, offset and
 * size, then the data of all assets in the same order. Open reads only the directory. Find builds
 * an object from its bytes on first use and keeps it in `loaded`, which owns it until Unload,
 * KeepLoadedAssets or the end of the pack. Text and OpenScene go to the bytes on each call and
 * store nothing here.
 */
#include "platform/content/AssetPack.h"
#include "platform/content/AssetReader.h"
#include "platform/content/Content.h"
#include "platform/content/Record.h"
#include "platform/core/Log.h"

static constexpr uint32_t mark = 0x31435056; // "VPC1"

Bytes AssetPack::Write(const std::map<std::string, std::pair<AssetKind, Bytes>>& assets) {
    Bytes out;
    PutNumber(out, mark);
    PutNumber(out, static_cast<uint32_t>(assets.size()));
    // Offsets count from the start of the pack, so the size of the whole directory must be known
    // before its first entry is written. With a single asset "a/b" the data begins at 8 + (4 + 3 +
    // 1 + 8 + 8) = 32. A change to the entry format must change this sum as well.
    uint64_t offset = 8;
    for (auto& [path, asset] : assets)
        offset += 4 + path.size() + 1 + 8 + 8;
    for (auto& [path, asset] : assets) {
        PutNumber(out, static_cast<uint32_t>(path.size()));
        out.insert(out.end(), path.begin(), path.end());
        PutNumber(out, asset.first);
        PutNumber(out, offset);
        PutNumber(out, static_cast<uint64_t>(asset.second.size()));
        offset += asset.second.size();
    }
    for (auto& [path, asset] : assets)
        out.insert(out.end(), asset.second.begin(), asset.second.end());
    return out;
}

std::unique_ptr<AssetPack> AssetPack::Open(Bytes bytes, std::string_view bundle, std::string* why) {
    // The bytes move into shared storage before a span of them is taken, so the span stays valid
    // for as long as the pack holds the owner.
    auto own = std::make_shared<const Bytes>(std::move(bytes));
    return Open(own, *own, bundle, why);
}

std::unique_ptr<AssetPack> AssetPack::Open(std::shared_ptr<const MappedFile> file, std::string_view bundle,
                                           std::string* why) {
    return Open(file, file->View(), bundle, why);
}

std::unique_ptr<AssetPack> AssetPack::Open(std::shared_ptr<const void> owner, std::span<const uint8_t> bytes,
                                           std::string_view bundle, std::string* why) {
    auto pack = std::make_unique<AssetPack>();
    pack->owner = std::move(owner);
    pack->bytes = bytes;
    pack->bundle = bundle;
    try {
        ByteReader directory(pack->bytes);
        if (directory.Get<uint32_t>() != mark)
            throw BadAsset("not a content pack");
        for (auto count = directory.Get<uint32_t>(); count > 0; count--) {
            std::string_view name = directory.Text();
            Entry entry;
            entry.kind = directory.Get<AssetKind>();
            entry.offset = directory.Get<uint64_t>();
            entry.size = directory.Get<uint64_t>();
            // The size is compared with what is left after the offset, because a sum of both could
            // overflow. In a pack of 100 bytes, offset 90 with size 20 fails, as 20 is more than
            // 10.
            if (entry.offset > pack->bytes.size() || entry.size > pack->bytes.size() - entry.offset)
                throw BadAsset("truncated");
            // If a path occurs twice, the first entry stays.
            pack->entries.emplace(name, entry);
        }
    } catch (const BadAsset& error) {
        if (why)
            *why = error.what();
        return nullptr;
    }
    return pack;
}

AssetPack::~AssetPack() = default;

Object* AssetPack::Find(std::string_view path) {
    // During a circular load this also finds an object whose fields are still being read, which is
    // what ends the circle.
    if (auto known = loaded.find(path); known != loaded.end())
        return known->second.get();
    auto entry = entries.find(path);
    // Scenes and texts are not kept as objects; OpenScene and Text serve them.
    if (entry == entries.end() || entry->second.kind == AssetKind::Scene || entry->second.kind == AssetKind::Text)
        return nullptr;
    return Make(entry->first, entry->second);
}

Object* AssetPack::Make(const std::string& path, const Entry& entry) {
    // References go through Content::Find, not through this pack's own Find.
    AssetReader reader(BytesOf(entry), [](std::string_view other) { return Content::Find(other); });
    try {
        // Register the object before its fields are read, since assets may refer to each other in a circle.
        if (entry.kind == AssetKind::Template) {
            auto trees = reader.Trees();
            if (trees.size() != 1)
                throw BadAsset("expected exactly one template");
            SceneObject* root = trees[0].get();
            root->MakeTemplate();
            // The map takes over the tree, while `root` still points to the same object. NextNode
            // can then fill it, and references back to this path find it.
            loaded[path] = std::move(trees[0]);
            while (reader.NextNode()) {
            }
            return root;
        }
        const Type& type = reader.ClassName();
        std::unique_ptr<Object> made(type.Create());
        if (!made)
            throw BadAsset("an abstract class: " + std::string(type.Name()));
        Object* asset = made.get();
        // The name is the last part of the path: "a/b/c" gives "c". Without a slash, npos + 1
        // wraps to 0 and the whole path is used.
        asset->SetName(std::string_view(path).substr(path.rfind('/') + 1));
        loaded[path] = std::move(made);
        reader.Fields(type, asset);
        // OnLoad comes after Fields, so the record sees its values.
        if (auto* record = dynamic_cast<Record*>(asset))
            record->OnLoad();
        return asset;
    } catch (const std::exception& error) {
        Log::Error("Content cannot be read: " + path + ": " + error.what());
        loaded.erase(path);
        return nullptr;
    }
}

std::optional<std::string> AssetPack::Text(std::string_view path) {
    auto entry = entries.find(path);
    if (entry == entries.end() || entry->second.kind != AssetKind::Text)
        return std::nullopt;
    return std::string(AsText(BytesOf(entry->second)));
}

std::optional<Scenes::Source> AssetPack::OpenScene(std::string_view name) {
    auto entry = entries.find(name);
    if (entry == entries.end() || entry->second.kind != AssetKind::Scene)
        return std::nullopt;
    // The reader gets a view into this pack's bytes. The step function below holds the reader but
    // not the owner of the bytes, so the pack must stay until the scene is loaded.
    auto reader = std::make_shared<AssetReader>(BytesOf(entry->second),
                                                [](std::string_view other) { return Content::Find(other); });
    Scenes::Source source;
    try {
        source.roots = reader->Trees();
    } catch (const std::exception& error) {
        Log::Error("The scene cannot be read: " + std::string(name) + ": " + error.what());
        return std::nullopt;
    }
    source.advance = [reader, path = std::string(name)] {
        try {
            // A result of 1 means the end, so it is held back until NextNode finds nothing more.
            // Four objects give 0.25, 0.5, 0.75, 0.999 and then 1. Damaged data also gives 1, so
            // that loading ends with what has been read.
            if (reader->NextNode())
                return std::min(reader->Progress(), 0.999f);
        } catch (const std::exception& error) {
            Log::Error("The scene is damaged: " + path + ": " + error.what());
        }
        return 1.0f;
    };
    return source;
}

bool AssetPack::Unload(Object* asset) {
    // Searches by address only and does not look into the asset. The directory entry remains, so a
    // later Find builds the asset anew.
    for (auto known = loaded.begin(); known != loaded.end(); ++known)
        if (known->second.get() == asset) {
            loaded.erase(known);
            return true;
        }
    return false;
}

void AssetPack::KeepLoadedAssets() {
    // Allocated with new and not deleted, so the assets are not destroyed at exit either. Pointers
    // to them stay valid, but this pack no longer knows them: Find would build a second object.
    static auto& kept = *new std::vector<std::unique_ptr<Object>>;
    for (auto& [path, asset] : loaded)
        kept.push_back(std::move(asset));
    loaded.clear();
}
