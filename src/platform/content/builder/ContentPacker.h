#pragma once
#include "platform/content/AssetPack.h"
#include "platform/content/AssetWriter.h"
#include "platform/content/BuildContext.h"

// Packs what the builder has made: each bundle into a file of its own, all the rest into the game's.
class ContentPacker {
public:
    struct Item {
        AssetKind kind;
        Object* asset;         // of a scene: the object above its roots
        std::string_view text; // instead of an asset
    };
    using Items = std::map<std::string, Item>; // by path
    using Fault = std::function<void(const std::string& path, std::string_view text)>;
    ContentPacker(Items items, Fault fault);

    std::vector<PackedBundle> PackBundles();
    void PackBuiltIn();
    const std::map<std::string, Bytes>& Files() const { return files; } // by their names in the package

private:
    using Assets = std::map<std::string, std::pair<AssetKind, Bytes>>;
    Bytes Pack(const std::string& path, const Item& item);
    std::string PathOf(Object* asset);

    Items items;
    Fault fault;
    std::unordered_map<const Object*, std::string> paths;
    AssetWriter writer;
    std::string packing;         // the path of the asset that is being written
    std::set<std::string> needs; // bundles to which it and those before it refer
    std::map<std::string, Bytes> files;
};
