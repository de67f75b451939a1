// Searches all scenes in the order of loading, each depth first. Finds only active objects, but also disabled
// components.
#pragma once
#include "platform/scene/SceneObject.h"

namespace Find {
SceneObject* ByName(std::string_view name);
SceneObject* ByTag(std::string_view tag);
std::vector<SceneObject*> Everything();                   // also inactive ones
bool Visit(const std::function<bool(Component&)>& visit); // depth first, until it returns false

template <class T> T* First() {
    T* found = nullptr;
    Visit([&](Component& component) { return !(found = As<T>(&component)); });
    return found;
}
template <class T> std::vector<T*> All() {
    std::vector<T*> found;
    Visit([&](Component& component) {
        if (T* one = As<T>(&component))
            found.push_back(one);
        return true;
    });
    return found;
}
} // namespace Find
