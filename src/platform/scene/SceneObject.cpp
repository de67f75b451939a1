/*
 * Builds, changes, searches, copies and takes apart trees of scene objects. The tree hangs
 * together through the transforms: each object has one, and parent and child links run between
 * them. Copying goes in passes. CopyObject first builds all copies and notes each one as the twin
 * of its original, RedirectTree then points references at the twins, and Forget clears the twins
 * and reports the changed fields. Only after that does Place attach the copy and refresh its
 * activity. The twins are stored in the originals, so these passes must finish before the same
 * objects are copied again.
 */
#include "platform/scene/SceneObject.h"
#include "platform/core/Change.h"
#include "platform/core/Log.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/scene/World.h"

DESCRIBE(SceneObject, Object)
    FIELDS(active, layer, tag)
END

SceneObject::SceneObject() { Add(TypeOf<Transform>()); }

// Children are held by plain pointers, so each object deletes its own, down the whole tree. The
// transform can still be read here because the components are destroyed only after this body.
SceneObject::~SceneObject() {
    for (Transform* child : transform->children)
        delete &child->GetObject();
}

SceneObject& SceneObject::Create(std::string_view name, Transform* parent) {
    auto* object = new SceneObject();
    object->SetName(name);
    object->transform->Attach(parent);
    World::RefreshActivity(*object);
    return *object;
}

std::unique_ptr<SceneObject> SceneObject::CreateTemplate(std::string_view name) {
    auto object = std::make_unique<SceneObject>();
    object->SetName(name);
    // The mark sits on the root alone; IsTemplate climbs up to find it for every object below.
    object->isTemplateRoot = true;
    return object;
}

Component* SceneObject::Add(const Type& type) {
    auto* made = type.IsA(TypeOf<Component>()) ? static_cast<Component*>(type.Create()) : nullptr;
    if (!made) {
        Log::Error(std::string("This class can't be added as a component: ") + type.name, this);
        return nullptr;
    }
    made->object = this;
    // The constructor adds the first transform while the pointer is still null, which takes the
    // else branch. From then on the transform is the first component, and a later one replaces it
    // there.
    if (auto* newTransform = dynamic_cast<Transform*>(made)) {
        if (Transform* old = transform) {
            // The new kind of transform takes over position, parent and children.
            newTransform->localPosition = old->localPosition;
            newTransform->localRotation = old->localRotation;
            newTransform->localScale = old->localScale;
            newTransform->parent = old->parent;
            // Takes the old transform's place in the parent's list, so the order of the siblings
            // stays the same.
            if (newTransform->parent)
                std::ranges::replace(newTransform->parent->children, old, newTransform);
            newTransform->children = std::move(old->children);
            for (Transform* child : newTransform->children)
                child->parent = newTransform;
            old->children.clear();
            World::Unlist(*old);
            transform = newTransform;
            // This deletes the old transform. The parent, the children, the world and the
            // transform pointer must have let go of it by now.
            components.front().reset(made);
        } else {
            transform = newTransform;
            components.emplace_back(made);
        }
    } else {
        components.emplace_back(made);
    }
    // An object that is still being built or copied isn't active yet, so its components skip this
    // step. They are reached later, when the activity of the tree is refreshed.
    if (IsActiveInTree())
        World::CreateAdded(*made);
    return made;
}

// The tree takes ownership: the child is deleted with its new parent. Its own template mark is
// cleared, since the root above it decides from now on.
void SceneObject::AdoptChild(std::unique_ptr<SceneObject> child) {
    child->isTemplateRoot = false;
    Transform* childTransform = child.release()->transform;
    childTransform->parent = transform;
    transform->children.push_back(childTransform);
}

bool SceneObject::IsTemplate() const { return transform->Root().GetObject().isTemplateRoot; }

Scene* SceneObject::GetScene() const { return transform->Root().GetObject().scene; }

bool SceneObject::IsActiveInTree() const { return activeInTree && IsAlive(); }

void SceneObject::SetActive(bool on) {
    if (Change(active, on))
        World::RefreshActivity(*this);
}

void SceneObject::SetLayer(int newLayer) {
    if (Change(layer, newLayer))
        transform->NotifyWatchers();
}

void SceneObject::SetLayerOfTree(int newLayer) {
    SetLayer(newLayer);
    for (Transform* child : transform->children)
        child->GetObject().SetLayerOfTree(newLayer);
}

// Doesn't check whether the starting object itself is active; callers who care do that first. An
// inactive child hides its whole subtree unless inactiveToo is set. False means that the visitor
// stopped, and it is passed up through all levels so that no further sibling is visited.
bool LookUp::Below(const SceneObject& object, bool inactiveToo, const std::function<bool(Component&)>& visit) {
    auto components = object.Components();
    for (size_t i = 0; i < components.size(); i++)
        if (components[i]->IsAlive() && !visit(*components[i]))
            return false;
    Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); i++) {
        SceneObject& child = transform.Child(i)->GetObject();
        if ((inactiveToo || child.IsActive()) && !Below(child, inactiveToo, visit))
            return false;
    }
    return true;
}

// Looks at each parent's own flag only. If the parent is off and the grandparent is on, the
// grandparent is returned.
const SceneObject* LookUp::Above(const SceneObject& object, bool inactiveToo) {
    Transform* parent = object.GetTransform().Parent();
    while (parent && !inactiveToo && !parent->GetObject().IsActive())
        parent = parent->Parent();
    return parent ? &parent->GetObject() : nullptr;
}

void FieldsChanged(Component& component) {
    if (&component == &component.GetTransform())
        component.GetTransform().ApplyFields();
    else
        World::NotifyFieldsChanged(component);
}

// Copies a tree. References inside the tree then refer to the copies.
class SceneCopier {
public:
    // The copy has no parent yet and isn't active. References are redirected only when the whole
    // tree is copied, because a component may refer to an object that is copied after it.
    static SceneObject* CopyOnly(SceneObject& original) {
        SceneObject* copy = CopyObject(original);
        Redirect(original);
        return copy;
    }
    static SceneObject* Copy(SceneObject& original, Transform* parent) {
        SceneObject* copy = CopyOnly(original);
        // Only the top object is renamed: "Bomb" becomes "Bomb(Clone)", while its children keep
        // their names.
        copy->SetName(std::string(original.Name()) + "(Clone)");
        return Place(copy, parent);
    }
    static Component* Copy(Component& original, Transform* parent) {
        SceneObject* copy = CopyObject(original.GetObject());
        // Must be read before Redirect, which sets the twins back to null.
        auto* twin = static_cast<Component*>(original.twin);
        Redirect(original.GetObject());
        copy->SetName(std::string(original.Name()) + "(Clone)");
        Place(copy, parent);
        return twin;
    }

private:
    static SceneObject* Place(SceneObject* copy, Transform* parent) {
        copy->transform->Attach(parent);
        World::RefreshActivity(*copy);
        return copy;
    }

    static SceneObject* CopyObject(SceneObject& original) {
        auto* copy = new SceneObject();
        original.twin = copy;
        copy->SetName(original.Name());
        // These are the fields described at the top, copied by hand. A field added there needs a
        // line here too.
        copy->active = original.active;
        copy->layer = original.layer;
        copy->tag = original.tag;
        copy->components.reserve(original.components.size());
        for (auto& component : original.components) {
            if (!component->IsAlive())
                continue;
            const Type& type = component->GetType();
            // The new object already has a plain Transform, which is filled in directly. Another
            // kind goes through Add, which puts it in place of the plain one.
            Component* made = &type == &TypeOf<Transform>() ? copy->transform : copy->Add(type);
            if (!made)
                continue;
            component->twin = made;
            CopyFields(type, made, component.get());
        }
        auto& children = original.transform->children;
        copy->transform->children.reserve(children.size());
        for (Transform* child : children) {
            // The child's transform is read after the child is complete, because copying its
            // components may have replaced the transform. Children are linked directly, without
            // Attach, as nothing in the copy is active yet.
            Transform* made = CopyObject(child->GetObject())->transform;
            made->parent = copy->transform;
            copy->transform->children.push_back(made);
        }
        return copy;
    }

    // The fields of a class that may contain references, determined once.
    static const std::vector<const Field*>& ReferenceFields(const Type& type) {
        static std::unordered_map<const Type*, std::vector<const Field*>> known;
        // The base classes are walked only on the first request for a type. An empty list is a
        // valid result, so isNew decides and not the size. Later insertions don't move the lists,
        // so the returned reference stays valid.
        auto [entry, isNew] = known.try_emplace(&type);
        if (isNew)
            for (const Type* one = &type; one; one = one->base)
                for (const Field& field : one->fields)
                    if (MayRefer(*field.type))
                        entry->second.push_back(&field);
        return entry->second;
    }
    static bool MayRefer(const ValueType& type) {
        // A list is judged by its innermost element: a list of numbers is skipped, a list of
        // references is kept. Records and owned values are kept without a look inside.
        if (type.element)
            return MayRefer(*type.element);
        return type.kind == ValueKind::Reference || type.kind == ValueKind::Listeners ||
               type.kind == ValueKind::Record || type.kind == ValueKind::Owned;
    }

    // Two passes are needed. If the root's twin were cleared while its own components were
    // handled, a child's component that refers to the root would find no twin, and its copy would
    // keep referring to the original.
    static void Redirect(SceneObject& original) {
        RedirectTree(original);
        Forget(original);
    }
    static void RedirectTree(SceneObject& original) {
        for (auto& component : original.components)
            if (Object* copy = component->twin)
                for (const Field* field : ReferenceFields(component->GetType()))
                    VisitReferences(
                        *field->type, field->In(copy),
                        [](const ValueType& type, void* reference) {
                            // A target outside the copied tree has no twin, so the copy goes on
                            // sharing it with the original.
                            Object* target = type.target(reference);
                            if (target && target->twin)
                                type.refer(reference, target->twin);
                        },
                        [](Ref<Object>& target) {
                            if (target && target->twin)
                                target = target->twin;
                        });
        for (Transform* child : original.transform->children)
            RedirectTree(child->GetObject());
    }
    static void Forget(SceneObject& original) {
        // Components that weren't copied have no twin and are passed over. The others are told
        // about their new fields here, when all references in the tree are final.
        for (auto& component : original.components)
            if (Object* copy = std::exchange(component->twin, nullptr))
                FieldsChanged(*static_cast<Component*>(copy));
        original.twin = nullptr;
        for (Transform* child : original.transform->children)
            Forget(child->GetObject());
    }
};

SceneObject* CopyTree(SceneObject& original) { return SceneCopier::CopyOnly(original); }

SceneObject* InstantiateObject(SceneObject* original, Transform* parent) {
    if (original && original->IsAlive())
        return SceneCopier::Copy(*original, parent);
    Log::Error("Cannot instantiate null");
    return nullptr;
}
Component* InstantiateObject(Component* original, Transform* parent) {
    if (original && original->IsAlive())
        return SceneCopier::Copy(*original, parent);
    Log::Error("Cannot instantiate null");
    return nullptr;
}

void Destroy(Object* object) { World::Destroy(object); }
