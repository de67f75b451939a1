// Finds what people authored. Paths have no extension; one path is one object until it is unloaded.
#pragma once
#include "platform/content/Record.h"
#include "platform/scene/SceneObject.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class AssetSource;

// An asset on its way. Can be awaited.
class AssetLoad {
public:
    explicit AssetLoad(std::string_view path);
    bool IsDone() const;
    Object* Found() const;

    struct State {
        std::string path;
        Ref<Object> found;
        bool done = false;
    };

private:
    std::shared_ptr<State> state;
};

namespace Content {
// Null: there is none. "Bundle:Name" finds what a loaded bundle holds.
Object* Find(std::string_view path);
std::vector<Object*> FindAll(std::string_view folder);
// "fonts/nme" is answered with "; did you mean 'fonts/name'?".
std::string GuessPath(std::string_view wrong);
std::optional<std::string> Text(std::string_view path);
void Unload(Object* asset);

// The asset, or the component of a template, as T; null when it is of another class.
template <class T> T* AsAsset(Object* asset) {
    if constexpr (std::is_base_of_v<Component, T>) {
        auto* object = dynamic_cast<SceneObject*>(asset);
        return object ? object->Get<T>() : nullptr;
    } else {
        return dynamic_cast<T*>(asset);
    }
}

// SceneObject or Component (a template), Record, Sprite, Material, Font, Clip ... null: missing or of another class.
template <class T> T* Load(std::string_view path) { return AsAsset<T>(Find(path)); }

template <class T> class LoadRequest : public AssetLoad {
public:
    using AssetLoad::AssetLoad;
    T* Result() const { return AsAsset<T>(Found()); }
};
template <class T> LoadRequest<T> LoadAsync(std::string_view path) { return LoadRequest<T>(path); }

template <class T> std::vector<T*> LoadFolder(std::string_view path) {
    std::vector<T*> found;
    for (Object* asset : FindAll(path))
        if (T* one = AsAsset<T>(asset))
            found.push_back(one);
    return found;
}

// Sources are asked latest first. The packaged content is opened at the first question.
void AddSource(AssetSource* source);
void RemoveSource(AssetSource* source);
// What lies under a path of its own name, like a bundle.
void AddBundle(std::string_view name, AssetSource* source);
} // namespace Content

using Content::LoadRequest;
