/*
 * Sorts assets by the bundle prefix of their paths and serializes them into the package's files,
 * which are kept in memory. While an asset is written, the writer calls PathOf for the objects it
 * refers to. PathOf also notes in `needs` which bundles they come from, so both packing methods
 * clear that set before they start a new unit.
 */
#include "platform/content/builder/ContentPacker.h"
#include "platform/content/Authoring.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Cipher.h"

// Empty for built-in assets. "icon:two-coins" is built in, too: it begins with the scheme of a maker.
static std::string BundleOf(std::string_view path) {
    // With no maker for "shop", "shop:ui/Window" belongs to the bundle "shop". A path without a
    // colon is built in.
    size_t colon = path.find(':');
    bool isInBundle = colon != path.npos && !AssetMaker::Find(path.substr(0, colon));
    return std::string(isInBundle ? path.substr(0, colon) : "");
}

ContentPacker::ContentPacker(Items newItems, ReportError reportError)
    : items(std::move(newItems)), reportError(std::move(reportError)),
      writer([this](Object* asset) { return PathOf(asset); }) {
    for (auto& [path, item] : items)
        if (item.asset)
            paths[item.asset] = path;
}

std::string ContentPacker::PathOf(Object* asset) {
    auto found = paths.find(asset);
    if (found == paths.end()) {
        reportError(packing,
                    "an asset refers to an object that isn't part of any asset: " + std::string(asset->Name()));
        return "";
    }
    if (std::string bundle = BundleOf(found->second); !bundle.empty())
        needs.insert(bundle);
    return found->second;
}

Bytes ContentPacker::Pack(const std::string& path, const Item& item) {
    // PathOf has no other way to know which asset to name in its error.
    packing = path;
    if (item.kind == AssetKind::Text)
        return ToBytes(item.text);
    if (item.kind == AssetKind::Record)
        return writer.WriteRecord(item.asset->GetType(), dynamic_cast<void*>(item.asset));
    auto* tree = static_cast<SceneObject*>(item.asset);
    if (item.kind == AssetKind::Template)
        return writer.WriteTrees({tree});
    // A scene's parent object isn't written, only its children, so anything set on the parent
    // itself is lost.
    std::vector<SceneObject*> roots;
    for (int i = 0; i < tree->GetTransform().ChildCount(); i++)
        roots.push_back(&tree->GetTransform().Child(i)->GetObject());
    return writer.WriteTrees(roots);
}

std::vector<PackedBundle> ContentPacker::PackBundles() {
    std::map<std::string, Items> bundles;
    for (auto& [path, item] : items)
        if (std::string bundle = BundleOf(path); !bundle.empty())
            bundles[bundle].emplace(path, item);
    std::vector<PackedBundle> packed;
    for (auto& [name, content] : bundles) {
        needs.clear();
        Assets assets;
        for (auto& [path, item] : content)
            assets[path.substr(name.size() + 1)] = {item.kind, Pack(path, item)};
        // References within the bundle have put its own name into the set.
        needs.erase(name);
        Bytes bytes = AssetPack::Write(assets);
        packed.push_back({name, name + ".bundle", bytes.size(), Cipher::Crc32(bytes), Hash128::Of(bytes), needs});
        files["AssetBundles/Android/" + name + ".bundle"] = std::move(bytes);
    }
    return packed;
}

void ContentPacker::PackBuiltIn() {
    Assets assets;
    for (auto& [path, item] : items)
        if (BundleOf(path).empty()) {
            // Cleared for each asset, so that the error names the one that has the reference.
            needs.clear();
            assets[path] = {item.kind, Pack(path, item)};
            if (!needs.empty())
                reportError(path,
                            "a built-in asset refers to the bundle " + *needs.begin() + ", which isn't always loaded");
        }
    files["content.pack"] = AssetPack::Write(assets);
}
