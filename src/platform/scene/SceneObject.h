#pragma once
#include "platform/scene/Component.h"
#include <functional>
#include <memory>
#include <span>
#include <vector>

class Scene;

// An object of the scene: a name, a transform, components and children.
// Templates use the same class: trees outside of all scenes, whose hooks never run.
class SceneObject final : public Object {
    DESCRIBED(SceneObject)

public:
    SceneObject();
    ~SceneObject() override;

    // Without a parent it becomes a root of the active scene.
    static SceneObject& Create(std::string_view name, Transform* parent = nullptr);
    // An object whose hooks never run, for content and tests. The caller owns it.
    static std::unique_ptr<SceneObject> CreateTemplate(std::string_view name);

    bool IsActive() const { return active; }
    void SetActive(bool on);
    bool IsActiveInTree() const;
    int Layer() const { return layer; }
    void SetLayer(int newLayer);
    void SetLayerOfTree(int newLayer);
    const std::string& Tag() const { return tag; }
    void SetTag(std::string_view newTag) { tag = newTag; }
    bool IsTemplate() const;

    Transform& GetTransform() const { return *transform; }
    Scene* GetScene() const;

    // For trees that content creates: the child keeps its local transform, and no hooks run.
    void AdoptChild(std::unique_ptr<SceneObject> child);
    void MakeTemplate() { isTemplateRoot = true; }

    template <class T> T* Add() { return static_cast<T*>(Add(TypeOf<T>())); }
    // Adding another kind of transform replaces the present one. Null for abstract classes.
    Component* Add(const Type& type);
    std::span<const std::unique_ptr<Component>> Components() const { return components; }

    template <class T> T* Get() const;
    template <class T> std::vector<T*> GetAll() const;
    template <class T> T* InChildren(bool inactiveToo = false) const;
    template <class T> std::vector<T*> AllInChildren(bool inactiveToo = false) const;
    template <class T> T* InParents(bool inactiveToo = false) const;
    // Fills the caller's list, so that repeated calls don't allocate.
    template <class T> void AllInChildren(std::vector<T*>& found, bool inactiveToo = false) const;

private:
    friend class Component;
    friend class Transform;
    friend class Scene;
    friend class World;
    friend class SceneCopier;

    // authored
    bool active = true;
    int layer = 0;
    std::string tag;

    bool isTemplateRoot = false;
    bool activeInTree = false; // and part of a scene
    Transform* transform = nullptr;
    Scene* scene = nullptr; // set for root objects only
    std::vector<std::unique_ptr<Component>> components;
};

// Copies a template, a component together with its object, or a live object. Returns the copy of what was passed; null
// and a logged error for null.
SceneObject* InstantiateObject(SceneObject* original, Transform* parent);
Component* InstantiateObject(Component* original, Transform* parent);
template <class T> T* Instantiate(T* original, Transform* parent = nullptr) {
    return static_cast<T*>(InstantiateObject(original, parent));
}
template <class T> T* Instantiate(const Ref<T>& original, Transform* parent = nullptr) {
    return Instantiate(original.Get(), parent);
}

// Destroys a scene object with all its children, or one component. It disappears from searches and from the screen
// immediately; OnDisable and OnDestroy run at the end of the frame. Destroying it twice is harmless.
void Destroy(Object* object);

// The component as T, an interface or a described class; null if it isn't one.
template <class T> T* As(Component* component) {
    if constexpr (IsDescribed<T> && std::is_base_of_v<Component, T>)
        return component->GetType().IsA(TypeOf<T>()) ? static_cast<T*>(component) : nullptr;
    else
        return dynamic_cast<T*>(component);
}

namespace LookUp {
// Visits the components of the object and its children, depth first. The visitor returns false to stop.
bool Below(const SceneObject& object, bool inactiveToo, const std::function<bool(Component&)>& visit);
// The next parent, skipping inactive ones if asked to.
const SceneObject* Above(const SceneObject& object, bool inactiveToo);
} // namespace LookUp

template <class T> T* SceneObject::Get() const {
    for (auto& component : components)
        if (T* found = component->IsAlive() ? As<T>(component.get()) : nullptr)
            return found;
    return nullptr;
}
template <class T> std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> all;
    for (auto& component : components)
        if (T* found = component->IsAlive() ? As<T>(component.get()) : nullptr)
            all.push_back(found);
    return all;
}
template <class T> T* SceneObject::InChildren(bool inactiveToo) const {
    T* found = nullptr;
    LookUp::Below(*this, inactiveToo, [&](Component& component) { return !(found = As<T>(&component)); });
    return found;
}
template <class T> void SceneObject::AllInChildren(std::vector<T*>& found, bool inactiveToo) const {
    found.clear();
    LookUp::Below(*this, inactiveToo, [&](Component& component) {
        if (T* one = As<T>(&component))
            found.push_back(one);
        return true;
    });
}
template <class T> std::vector<T*> SceneObject::AllInChildren(bool inactiveToo) const {
    std::vector<T*> found;
    AllInChildren(found, inactiveToo);
    return found;
}
template <class T> T* SceneObject::InParents(bool inactiveToo) const {
    for (const SceneObject* object = this; object; object = LookUp::Above(*object, inactiveToo))
        if (T* found = object->Get<T>())
            return found;
    return nullptr;
}

template <class T> T* Component::Get() const { return object->Get<T>(); }
template <class T> std::vector<T*> Component::GetAll() const { return object->GetAll<T>(); }
template <class T> T* Component::InChildren(bool inactiveToo) const { return object->InChildren<T>(inactiveToo); }
template <class T> std::vector<T*> Component::AllInChildren(bool inactiveToo) const {
    return object->AllInChildren<T>(inactiveToo);
}
template <class T> T* Component::InParents(bool inactiveToo) const { return object->InParents<T>(inactiveToo); }
