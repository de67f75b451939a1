// Searches all scenes in the order of loading, each depth first. Finds only active objects, but also disabled
// components.
#pragma once
#include "platform/scene/SceneObject.h"

namespace Find {
SceneObject* ByName(std::string_view name);
SceneObject* ByTag(std::string_view tag);
std::vector<SceneObject*> Everything(); // also inactive ones
bool Visit(void* context, bool (*visit)(void*, Component&));

template <class T> T* First() {
    T* found = nullptr;
    Visit(&found,
          [](void* context, Component& component) { return !(*static_cast<T**>(context) = As<T>(&component)); });
    return found;
}
template <class T> std::vector<T*> All() {
    std::vector<T*> found;
    Visit(&found, [](void* context, Component& component) {
        if (T* one = As<T>(&component))
            static_cast<std::vector<T*>*>(context)->push_back(one);
        return true;
    });
    return found;
}
} // namespace Find
