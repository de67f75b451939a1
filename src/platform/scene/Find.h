// Look-ups over all scenes, in order of loading, then depth first. They see active objects, enabled or not.
#pragma once
#include "platform/scene/SceneObject.h"

namespace Find {
SceneObject* ByName(std::string_view name);
SceneObject* ByTag(std::string_view tag);
std::vector<SceneObject*> Everything(); // inactive ones too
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
