// Finds assets by path. Paths have no extension. The same path gives the same object until it is unloaded.
#pragma once
#include "platform/content/Record.h"
#include "platform/scene/SceneObject.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class AssetSource;

// An asset that is being loaded. Routines can await it.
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
// Null if there is none. "Bundle:Name" finds an asset of a loaded bundle.
Object* Find(std::string_view path);
std::vector<Object*> FindAll(std::string_view folder);
// A hint for error messages: for "fonts/nme" it is "; did you mean 'fonts/name'?".
std::string GuessPath(std::string_view wrong);
std::optional<std::string> Text(std::string_view path);
void Unload(Object* asset);

// The asset, or the component of a template, as T; null if it has another class.
template <class T> T* AsAsset(Object* asset) {
    if constexpr (std::is_base_of_v<Component, T>) {
        auto* object = dynamic_cast<SceneObject*>(asset);
        return object ? object->Get<T>() : nullptr;
    } else {
        return dynamic_cast<T*>(asset);
    }
}

// T is SceneObject or Component (for templates), Record, Sprite, Material, Font, Clip ... Null if it is missing or has
// another class.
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

// The source that was added last is searched first. The packaged content is opened on first use.
void AddSource(AssetSource* source);
void RemoveSource(AssetSource* source);
// Adds a source whose paths begin with "name:".
void AddBundle(std::string_view name, AssetSource* source);
} // namespace Content

using Content::LoadRequest;
