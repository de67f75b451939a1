/*
 * Provides texts and objects from memory as a content source for as long as it lives. Tests fill
 * the maps directly or through Put and PutTemplate, and the Content class then finds them by path.
 */
#pragma once
#include "platform/content/AssetPack.h"
#include "platform/content/Content.h"

// Assets for a test. They replace the game's assets with the same path.
class TestAssets final : public AssetSource {
public:
    TestAssets() { Content::AddSource(this); }
    ~TestAssets() override { Content::RemoveSource(this); }

    std::map<std::string, std::string, std::less<>> texts;
    // The transparent comparison lets Find look up a string_view without building a string.
    std::map<std::string, std::unique_ptr<Object>, std::less<>> assets;
    template <class T> T& Put(const std::string& path) {
        auto asset = std::make_unique<T>();
        T& made = *asset;
        // The name is the part after the last slash: "Singletons/Organ" gives "Organ". Without a
        // slash, npos + 1 wraps to 0 and the whole path is the name.
        made.SetName(path.substr(path.rfind('/') + 1));
        assets[path] = std::move(asset);
        return made;
    }
    SceneObject& PutTemplate(const std::string& path) {
        std::unique_ptr<SceneObject> tree = SceneObject::CreateTemplate(path.substr(path.rfind('/') + 1));
        SceneObject& made = *tree;
        assets[path] = std::move(tree);
        return made;
    }

    Object* Find(std::string_view path) override {
        auto found = assets.find(path);
        return found == assets.end() ? nullptr : found->second.get();
    }
    std::optional<std::string> Text(std::string_view path) override {
        auto found = texts.find(path);
        return found == texts.end() ? std::nullopt : std::optional(found->second);
    }
    // Lists objects, not texts. The added slash keeps "fonts" from matching "fontsets/a".
    std::vector<std::string> Paths(std::string_view folder) override {
        std::vector<std::string> paths;
        for (auto& [path, asset] : assets)
            if (path.starts_with(std::string(folder) + "/"))
                paths.push_back(path);
        return paths;
    }
    // Refuses, because the map owns the objects.
    bool Unload(Object*) override { return false; }
};
