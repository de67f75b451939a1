#pragma once
#include "platform/maths/Maths.h"
#include "platform/scene/Component.h"
#include <optional>
#include <vector>

ENUM(Space, uint8_t, Own, World, Local = Own)
ENUM(Keep, uint8_t, Local, World)

// Position, rotation, scale and children of a scene object. Every scene object has exactly one.
class Transform : public Component {
    DESCRIBED(Transform)

public:
    // Notified when the transform or one of its parents moves; then not again until the position is read. Also notified
    // when the layer changes.
    class Watcher {
    protected:
        ~Watcher() = default;
        virtual void OnMoved() = 0;

    private:
        friend class Transform;
        Watcher* next = nullptr;
    };

    Transform() = default;

    Vec3 Position() const;
    void SetPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat rotation);
    Vec3 Euler() const;
    void SetEuler(Vec3 degrees);
    virtual Vec3 LocalPosition() const { return localPosition; }
    virtual void SetLocalPosition(Vec3 position);
    Quat LocalRotation() const { return localRotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 LocalEuler() const;
    void SetLocalEuler(Vec3 degrees);
    Vec3 LocalScale() const { return localScale; }
    void SetLocalScale(Vec3 scale);
    Vec3 Forward() const;
    void SetForward(Vec3 forward); // keeps Up as close to world up as possible
    Vec3 Up() const;
    void SetUp(Vec3 up);
    Vec3 Right() const;

    const Mat4& ToWorld() const;
    Mat4 ToLocal() const;
    Vec3 ToWorld(Vec3 point) const;
    Vec3 ToLocal(Vec3 point) const;

    void SetParent(Transform* newParent, Keep keep = Keep::World);
    Transform* Parent() const { return parent; }
    Transform& Root();
    int ChildCount() const { return static_cast<int>(children.size()); }
    Transform* Child(int index) const;            // null if out of range
    Transform* Find(std::string_view path) const; // "a/b", exact names; also finds inactive children
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetFirst() { SetSiblingIndex(0); }
    void SetLast();
    bool IsBelow(const Transform& other) const; // also true for the same object

    void Turn(Vec3 euler, Space space = Space::Own);
    // Whether it or a parent has moved since ClearMoved.
    bool HasMoved() const { return moved; }
    void ClearMoved();
    void AddWatcher(Watcher& watcher);
    void RemoveWatcher(Watcher& watcher);

    // Applies fields that content, a copy or a clip has written.
    void ApplyFields();

protected:
    void OnFields() override;
    // For transforms that compute their own position: called before the local transform is used.
    virtual void UpdateLocal() const {}
    // Children were added, removed or reordered.
    virtual void OnChildrenChanged() {}
    virtual void OnParentChanged() {}
    void MarkMoved() const;

    mutable Vec3 localPosition;
    mutable Quat localRotation;
    std::optional<Vec3> localEuler; // set by content and clips; converted to the rotation immediately
    Vec3 localScale{1, 1, 1};

private:
    friend class SceneObject;
    friend class Scene;
    friend class SceneCopier;
    friend class World;
    void Detach();
    void Attach(Transform* newParent);
    void Update() const;
    void NotifyWatchers() const;

    Transform* parent = nullptr;
    std::vector<Transform*> children;
    Watcher* watchers = nullptr;
    mutable Mat4 world;
    mutable Quat worldRotation;
    mutable bool stale = true;
    mutable bool moved = true;
};
