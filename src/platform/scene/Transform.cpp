/*
 * Computes world matrices and rotations from the local values on demand, and maintains the tree of
 * parents and children. Setters change only local values and call MarkMoved, which marks the
 * subtree stale; the next read goes through Update, which brings the parents up to date first. So
 * nothing below a stale transform is fresh, and MarkMoved can stop there. Detach and Attach move a
 * transform between the children of a parent and the roots of a scene, and SetParent combines
 * them.
 */
#include "platform/scene/Transform.h"
#include "platform/core/Change.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/World.h"

DESCRIBE(Transform, Component)
    FIELDS(localPosition, localRotation, localEuler, localScale)
END

void Transform::Update() const {
    if (!stale)
        return;
    // Cleared first, so that an UpdateLocal that reads its own world position gets the previous
    // one instead of recursing forever.
    stale = false;
    UpdateLocal();
    world = Mat4::Of(localPosition, localRotation, localScale);
    worldRotation = localRotation;
    if (parent) {
        // This call also refreshes the parent's worldRotation, which the next line reads directly.
        world = parent->ToWorld() * world;
        worldRotation = parent->worldRotation * localRotation;
    }
}

void Transform::NotifyWatchers() const {
    // The next pointer is read after OnMoved returns, so a watcher has to stay registered during
    // the call.
    for (Watcher* watcher = watchers; watcher; watcher = watcher->next)
        watcher->OnMoved();
}

// If it is already stale, its children are too, since reading them would have updated it.
void Transform::MarkMoved() const {
    moved = true;
    if (stale)
        return;
    stale = true;
    NotifyWatchers();
    for (Transform* child : children)
        child->MarkMoved();
}

void Transform::ClearMoved() {
    // While it or a parent is stale, MarkMoved stops early and wouldn't set the flag here again.
    // Updating first lets the next move get through.
    Update();
    moved = false;
}

// The list is linked through the watchers themselves, so a watcher can be registered with only one
// transform at a time.
void Transform::AddWatcher(Watcher& watcher) { watcher.next = std::exchange(watchers, &watcher); }
void Transform::RemoveWatcher(Watcher& watcher) {
    // Following the links rather than the watchers makes the first one no special case. An unknown
    // watcher is ignored.
    Watcher** link = &watchers;
    while (*link && *link != &watcher)
        link = &(*link)->next;
    if (*link)
        *link = std::exchange(watcher.next, nullptr);
}

const Mat4& Transform::ToWorld() const {
    Update();
    return world;
}
// Caches the last result, since often many objects in a row have the same parent, like hundreds of projectiles.
Mat4 Transform::ToLocal() const {
    // Shared by all transforms and compared by value, so a move needs no invalidation: a changed
    // matrix just doesn't match.
    static Mat4 last, inverse;
    const Mat4& matrix = ToWorld();
    if (matrix != last) {
        last = matrix;
        inverse = Inverse(matrix);
    }
    return inverse;
}
Vec3 Transform::ToWorld(Vec3 point) const { return ToWorld().Point(point); }
Vec3 Transform::ToLocal(Vec3 point) const { return ToLocal().Point(point); }

Vec3 Transform::Position() const {
    const Mat4& matrix = ToWorld();
    return {matrix.m[12], matrix.m[13], matrix.m[14]};
}
void Transform::SetPosition(Vec3 position) {
    if (position != Position())
        SetLocalPosition(parent ? parent->ToLocal(position) : position);
}
void Transform::SetLocalPosition(Vec3 position) {
    if (Change(localPosition, position))
        MarkMoved();
}

Quat Transform::Rotation() const {
    Update();
    return worldRotation;
}
void Transform::SetRotation(Quat rotation) {
    // The world rotation is parent * local, so the parent's is divided out on the left. Below a
    // parent turned by 90 degrees around up, a target of 120 leaves 30.
    SetLocalRotation(parent ? Inverse(parent->Rotation()) * rotation : rotation);
}
void Transform::SetLocalRotation(Quat rotation) {
    if (rotation == localRotation)
        return;
    localRotation = Normalized(rotation);
    MarkMoved();
}
Vec3 Transform::Euler() const { return EulerOf(Rotation()); }
void Transform::SetEuler(Vec3 degrees) { SetRotation(::Euler(degrees)); }
Vec3 Transform::LocalEuler() const { return EulerOf(localRotation); }
void Transform::SetLocalEuler(Vec3 degrees) { SetLocalRotation(::Euler(degrees)); }

void Transform::SetLocalScale(Vec3 scale) {
    if (Change(localScale, scale))
        MarkMoved();
}

Vec3 Transform::Forward() const { return Rotation() * Vec3{0, 0, 1}; }
Vec3 Transform::Up() const { return Rotation() * Vec3{0, 1, 0}; }
Vec3 Transform::Right() const { return Rotation() * Vec3{1, 0, 0}; }
void Transform::SetForward(Vec3 forward) {
    if (SqrLength(forward) > 0)
        SetRotation(LookRotation(forward));
}
void Transform::SetUp(Vec3 up) {
    // If up is parallel to the current forward, the cross product has no direction, and the
    // current right is used instead.
    Vec3 right = Normalized(Cross(up, Forward()));
    if (SqrLength(right) == 0)
        right = Right();
    SetRotation(LookRotation(Cross(right, up), up));
}

void Transform::Turn(Vec3 euler, Space space) {
    Quat turn = ::Euler(euler);
    // Multiplying on the left turns around the world's axes, on the right around its own.
    if (space == Space::World)
        SetRotation(turn * Rotation());
    else
        SetLocalRotation(localRotation * turn);
}

Transform& Transform::Root() {
    Transform* root = this;
    while (root->parent)
        root = root->parent;
    return *root;
}

Transform* Transform::Child(int index) const {
    return index >= 0 && index < ChildCount() ? children[static_cast<size_t>(index)] : nullptr;
}

Transform* Transform::Find(std::string_view path) const {
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    for (Transform* child : children)
        if (child->Name() == first) {
            if (slash == std::string_view::npos)
                return child;
            // Siblings may share a name. For "a/b", if the first "a" has no "b", the search goes
            // on with the next "a".
            if (Transform* found = child->Find(path.substr(slash + 1)))
                return found;
        }
    return nullptr;
}

bool Transform::IsBelow(const Transform& other) const {
    for (const Transform* one = this; one; one = one->parent)
        if (one == &other)
            return true;
    return false;
}

int Transform::SiblingIndex() const {
    if (parent)
        return static_cast<int>(std::ranges::find(parent->children, this) - parent->children.begin());
    if (Scene* scene = GetObject().GetScene())
        for (size_t i = 0; i < scene->roots.size(); i++)
            if (scene->roots[i].get() == &GetObject())
                return static_cast<int>(i);
    return 0;
}

void Transform::SetSiblingIndex(int index) {
    if (!parent) {
        Scene* scene = GetObject().GetScene();
        if (!scene)
            return;
        int now = SiblingIndex();
        // The pointer is moved out first, so that erasing its slot doesn't delete the object.
        auto own = std::move(scene->roots[static_cast<size_t>(now)]);
        scene->roots.erase(scene->roots.begin() + now);
        // Clamped after the removal, so the size is the last valid position: with 3 roots, 2
        // remain and the huge index from SetLast becomes 2.
        index = std::clamp(index, 0, static_cast<int>(scene->roots.size()));
        scene->roots.insert(scene->roots.begin() + index, std::move(own));
        return;
    }
    int now = SiblingIndex();
    index = std::clamp(index, 0, parent->ChildCount() - 1);
    if (index == now)
        return;
    auto& all = parent->children;
    all.erase(all.begin() + now);
    all.insert(all.begin() + index, this);
    parent->OnChildrenChanged();
}

void Transform::SetLast() { SetSiblingIndex(parent ? parent->ChildCount() - 1 : 1 << 30); }

void Transform::SetParent(Transform* newParent, Keep keep) {
    if (newParent == parent || !IsAlive())
        return;
    // IsBelow is also true for the object itself. Either case would close a loop that Root and
    // IsBelow never leave.
    Require(!newParent || !newParent->IsBelow(*this), "An object can't be its own parent");
    // Read before Detach, which already changes what these return.
    Vec3 position = Position();
    Quat rotation = Rotation();
    Detach();
    Attach(newParent);
    // Only position and rotation are restored. The local scale stays, so below a parent of scale 2
    // the object becomes twice as large.
    if (keep == Keep::World) {
        SetPosition(position);
        SetRotation(rotation);
    }
    // Needed even if the parent's activity is the same, because an object attached to a destroyed
    // parent is destroyed here.
    World::RefreshActivity(GetObject());
}

// Removes it from its parent or scene. The caller owns the object until it is attached again.
void Transform::Detach() {
    SceneObject& own = GetObject();
    if (parent) {
        // Cleared before OnChildrenChanged, so that the old parent's hook finds the child already
        // gone.
        Transform* old = std::exchange(parent, nullptr);
        std::erase(old->children, this);
        old->OnChildrenChanged();
    } else if (own.scene) {
        auto& roots = std::exchange(own.scene, nullptr)->roots;
        auto root = std::ranges::find_if(roots, [&](auto& one) { return one.get() == &own; });
        // Released first, since erasing the owning pointer would delete the object.
        root->release();
        roots.erase(root);
    }
    MarkMoved();
}

void Transform::Attach(Transform* newParent) {
    SceneObject& own = GetObject();
    if (newParent) {
        parent = newParent;
        newParent->children.push_back(this);
        newParent->OnChildrenChanged();
    } else {
        // Without a parent it becomes the last root of the active scene, which isn't necessarily
        // the scene it came from.
        own.scene = &Scenes::Active();
        own.scene->roots.emplace_back(&own);
    }
    MarkMoved();
    OnParentChanged();
}

void Transform::ApplyFields() {
    // The angles are used once and then reset; otherwise they would overwrite a rotation written
    // by a later change of the fields. MarkMoved follows in any case, because the fields were
    // written without the setters.
    if (localEuler) {
        localRotation = ::Euler(*localEuler);
        localEuler.reset();
    }
    MarkMoved();
    OnFields();
}
void Transform::OnFields() {}
