#pragma once
#include "platform/content/AssetPack.h"
#include "platform/content/AssetWriter.h"
#include "platform/content/BuildContext.h"

// Packs the built assets: each bundle into its own file, everything else into content.pack.
class ContentPacker {
public:
    struct Item {
        AssetKind kind;
        Object* asset;         // for a scene: the parent of its root objects
        std::string_view text; // for kind Text
    };
    using Items = std::map<std::string, Item>; // by path
    using ReportError = std::function<void(const std::string& path, std::string_view text)>;
    ContentPacker(Items items, ReportError reportError);

    std::vector<PackedBundle> PackBundles();
    void PackBuiltIn();
    const std::map<std::string, Bytes>& Files() const { return files; } // by file name in the package

private:
    using Assets = std::map<std::string, std::pair<AssetKind, Bytes>>;
    Bytes Pack(const std::string& path, const Item& item);
    std::string PathOf(Object* asset);

    Items items;
    ReportError reportError;
    std::unordered_map<const Object*, std::string> paths;
    AssetWriter writer;
    std::string packing;         // the path of the asset that is being written
    std::set<std::string> needs; // bundles that the packed assets refer to so far
    std::map<std::string, Bytes> files;
};
