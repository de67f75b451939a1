/*
 * Runs the life of scene objects and their components. When activity changes, Wake calls OnCreate
 * once and then switches components on or off with SetOn. A component that is switched on first
 * waits in starting; RunStarts calls OnStart and enters it in hookLists, which RunHook goes
 * through. Hooks may add, disable or destroy components at any moment, so the loops work on
 * snapshots, indexes and entries that can become null. Destroy only invalidates references and
 * queues the object; DeleteDestroyed later runs the last hooks and frees the memory.
 */
#include "platform/scene/World.h"
#include "platform/core/Log.h"
#include "platform/scene/App.h"
#include "platform/scene/Transform.h"
#include <array>

namespace {
// An exception ends only the hook that threw it. It is logged with its component, and the caller's
// loop continues with the others.
template <class F> void Guarded(const Component& component, F call) {
    try {
        call();
    } catch (...) {
        Log::Exception(std::current_exception(), &component);
    }
}

// The components with a certain hook, sorted by the order of their classes, then by creation.
class HookList {
public:
    // New entries wait in a separate vector until the next Run, so a hook can add components
    // without moving the list that is being run. They miss the current run.
    void Add(Component& component) { added.push_back({component.GetType().order, component.Id(), &component}); }
    void Remove(Component& component) {
        // Entries without a component keep their order and id, so the list stays sorted and the
        // binary search still works.
        Entry key{component.GetType().order, component.Id(), nullptr};
        auto entry = std::lower_bound(listed.begin(), listed.end(), key);
        if (entry != listed.end() && entry->component == &component) {
            // Emptied rather than erased, because Run may be in the middle of this vector and
            // erasing would shift a component past its index.
            entry->component = nullptr;
            holes = true;
        }
        for (Entry& one : added)
            if (one.component == &component)
                one.component = nullptr;
    }
    template <class F> void Run(F call) {
        Settle();
        for (size_t i = 0; i < listed.size(); i++)
            if (Component* component = listed[i].component)
                Guarded(*component, [&] { call(*component); });
    }
    void Clear() {
        listed.clear();
        added.clear();
        holes = false;
    }

private:
    struct Entry {
        int order;
        int id;
        Component* component;
        bool operator<(const Entry& other) const { return order != other.order ? order < other.order : id < other.id; }
    };
    void Settle() {
        auto isHole = [](const Entry& entry) { return !entry.component; };
        // Holes must go before the merge. A component that was removed and added again has the
        // same key as its hole, and Remove, which looks only at the first match, could find the
        // hole instead.
        if (std::exchange(holes, false))
            std::erase_if(listed, isHole);
        if (added.empty())
            return;
        std::erase_if(added, isHole);
        // Only the new entries are sorted and then merged into the sorted list. The swap keeps
        // both buffers for the next time.
        std::sort(added.begin(), added.end());
        merged.clear();
        std::merge(listed.begin(), listed.end(), added.begin(), added.end(), std::back_inserter(merged));
        listed.swap(merged);
        added.clear();
    }
    std::vector<Entry> listed, added, merged;
    bool holes = false;
};

// Indexed by the number of the hook: List and Unlist test a type for the hooks 0 to 2, and RunHook
// picks the list with the same number.
std::array<HookList, 3> hookLists; // PhysicsStep, Update, LateUpdate

// Components that are on but haven't had OnStart. They are references, since a component may be
// destroyed while it waits.
std::vector<Ref<Component>> starting;
// Objects whose references are already invalid, kept in memory until DeleteDestroyed.
std::vector<Object*> destroyed;
} // namespace

// A list of components that stays valid while their hooks destroy or add some. Nested ones share one vector; each
// uses its own part.
static std::vector<Ref<Component>> snapshots;
class ComponentSnapshot {
public:
    ComponentSnapshot() : begin(snapshots.size()) {}
    // Snapshots must end in the reverse order of their creation, as local variables do. If the
    // outer one holds entries 0 to 4, a nested one begins at 5 and cuts the vector back to 5.
    ~ComponentSnapshot() { snapshots.resize(begin); }
    void Add(Component& component) { snapshots.emplace_back(&component); }
    void SortByOrder() { // of their classes; otherwise they keep their order
        // Reads the type through each reference, so it has to run before a hook can destroy one of
        // the components.
        std::stable_sort(
            snapshots.begin() + static_cast<std::ptrdiff_t>(begin), snapshots.end(),
            [](const Ref<Component>& a, const Ref<Component>& b) { return a->GetType().order < b->GetType().order; });
    }
    template <class F> void Each(F call) const {
        // The index stays valid when a nested snapshot makes the vector grow, and the end is taken
        // once, so that entries of nested ones aren't visited.
        for (size_t i = begin, end = snapshots.size(); i < end; i++)
            if (Component* component = snapshots[i].Get())
                call(*component);
    }

private:
    size_t begin;
};

// Updates whether a tree is active, and visits the components for which this changed.
void World::UpdateActivity(SceneObject& object, bool above, const std::function<void(Component&)>& visit) {
    bool on = above && object.active && object.IsAlive();
    // What is below depends on this value, so if it is unchanged the whole subtree is too.
    if (on == object.activeInTree)
        return;
    object.activeInTree = on;
    for (auto& component : object.components)
        if (component->IsAlive())
            visit(*component);
    Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); i++)
        UpdateActivity(transform.Child(i)->GetObject(), on, visit);
}

// Calls the hooks of components whose activity has changed.
void World::Wake(const ComponentSnapshot& changed) {
    // Two passes, so that OnCreate has run for the whole snapshot before the first OnEnable. The
    // stage is set before the call, which keeps a nested Wake from creating the component twice.
    changed.Each([](Component& component) {
        if (component.object->activeInTree && component.stage == Component::New) {
            component.stage = Component::Created;
            Guarded(component, [&] { component.OnCreate(); });
        }
    });
    changed.Each([](Component& component) {
        // Looks at the current state, not at the one when the snapshot was taken, because an
        // earlier hook may have switched the object again.
        if (!component.object->activeInTree) {
            SetOn(component, false);
            Routines::StopAll(component);
        } else if (component.enabled && component.stage != Component::New) {
            SetOn(component, true);
        }
    });
}

void World::RefreshActivity(SceneObject& tree) {
    Transform* parent = tree.GetTransform().Parent();
    if (parent && !parent->IsAlive())
        return Destroy(&tree); // an object attached to a destroyed parent is destroyed with it
    // An object with neither a parent nor a scene counts as inactive, so its components aren't
    // created yet.
    bool above = parent ? parent->GetObject().activeInTree : tree.scene != nullptr;
    ComponentSnapshot changed;
    // The flags of the whole tree are set before any hook runs. A hook may change components and
    // children, which UpdateActivity is iterating over.
    UpdateActivity(tree, above, [&](Component& component) { changed.Add(component); });
    Wake(changed);
}

void World::CreateAdded(Component& component) {
    component.stage = Component::Created;
    Guarded(component, [&] { component.OnCreate(); });
    // OnCreate may have destroyed or disabled the component, or deactivated its object.
    if (component.IsAlive() && component.enabled && component.object->IsActiveInTree())
        SetOn(component, true);
}

void World::SetOn(Component& component, bool on) {
    if (component.isOn == on)
        return;
    // Set before the hooks, so that a hook that switches the component again sees the new state
    // and the same switch isn't repeated.
    component.isOn = on;
    if (on) {
        // A component that has started resumes its frame hooks at once. Others must wait for
        // RunStarts, so that no frame hook comes before OnStart.
        if (component.stage == Component::Started)
            List(component);
        else
            starting.emplace_back(&component);
        Guarded(component, [&] { component.OnEnable(); });
    } else {
        Unlist(component);
        Guarded(component, [&] { component.OnDisable(); });
    }
}

void World::NotifyFieldsChanged(Component& component) {
    if (component.stage != Component::New && component.GetType().Has(Hook::Fields))
        Guarded(component, [&] { component.OnFields(); });
}

void World::List(Component& component) {
    // HookList doesn't check for duplicates; without this flag, a component listed twice would get
    // its hooks twice per run.
    if (std::exchange(component.isListed, true))
        return;
    for (uint32_t hook = 0; hook < hookLists.size(); hook++)
        if (component.GetType().Has(hook))
            hookLists[hook].Add(component);
}

void World::Unlist(Component& component) {
    if (!std::exchange(component.isListed, false))
        return;
    for (uint32_t hook = 0; hook < hookLists.size(); hook++)
        if (component.GetType().Has(hook))
            hookLists[hook].Remove(component);
}

void World::RunStarts() {
    if (starting.empty())
        return;
    struct SStart {
        std::pair<int, int> order; // of the type, then of creation
        Ref<Component> component;
    };
    static std::vector<SStart> now;
    now.clear();
    for (const Ref<Component>& one : starting)
        if (one)
            now.push_back({{one->GetType().order, one->Id()}, one});
    // Emptied before the hooks run: components that an OnStart switches on are queued for the next
    // RunStarts and don't disturb this loop.
    starting.clear();
    std::ranges::sort(now, {}, &SStart::order);
    for (size_t i = 0; i < now.size(); i++) {
        Component* component = now[i].component.Get();
        // A component switched off and on again while waiting is in the list twice; the stage lets
        // only the first entry start it. One that is off now is queued again when it is switched
        // on.
        if (!component || !component->isOn || component->stage != Component::Created)
            continue;
        // Set before OnStart, so that a component that switches itself off and on in there is
        // listed by SetOn directly. The List below then does nothing.
        component->stage = Component::Started;
        Guarded(*component, [&] { component->OnStart(); });
        if (component->isOn && component->IsAlive())
            List(*component);
    }
}

void World::RunHook(uint32_t hook) {
    switch (hook) {
    case Hook::PhysicsStep:
        return hookLists[hook].Run([](Component& component) { component.OnPhysicsStep(); });
    case Hook::Update:
        return hookLists[hook].Run([](Component& component) { component.OnUpdate(); });
    default:
        return hookLists[hook].Run([](Component& component) { component.OnLateUpdate(); });
    }
}

void World::NotifyAll(uint32_t hook, bool value) {
    // All listeners are collected before the first call, which allows one order of classes across
    // all scenes and leaves hooks free to change the trees.
    ComponentSnapshot listeners;
    for (size_t i = 0; i < AllScenes().size(); i++)
        for (SceneObject* root : AllScenes()[i]->Roots())
            if (root->IsActive())
                LookUp::Below(*root, false, [&](Component& component) {
                    if (component.GetType().Has(hook))
                        listeners.Add(component);
                    return true;
                });
    listeners.SortByOrder();
    listeners.Each([&](Component& component) {
        // An earlier listener may have deactivated this one's object.
        if (!component.GetObject().IsActiveInTree())
            return;
        Guarded(component, [&] {
            if (hook == Hook::Pause)
                component.OnPause(value);
            else if (hook == Hook::Focus)
                component.OnFocus(value);
            else
                component.OnQuit();
        });
    });
}

// Does nothing for null or for an object already destroyed, so none is queued twice. The memory
// stays until DeleteDestroyed, which allows an object to destroy itself in its own hook. OnDisable
// and OnDestroy also wait until then.
void World::Destroy(Object* object) {
    if (!object || !object->IsAlive())
        return;
    if (auto* component = dynamic_cast<Component*>(object)) {
        Require(component != &component->GetTransform(), "A transform can't be destroyed without its object");
        Unlist(*component);
        Routines::StopAll(*component);
        component->InvalidateRefs();
    } else if (auto* tree = dynamic_cast<SceneObject*>(object)) {
        Require(!tree->IsTemplate(), "Templates can't be destroyed");
        // Takes the object out of its parent or scene, which would otherwise still list or own it
        // when it is deleted.
        tree->GetTransform().Detach();
        InvalidateTree(*tree);
    } else {
        object->InvalidateRefs();
    }
    destroyed.push_back(object);
}

// Only the root of a destroyed tree is queued. This ends the references, frame hooks and routines
// of everything below it right away, while RunLastHooks later walks the same tree.
void World::InvalidateTree(SceneObject& object) {
    if (!object.IsAlive())
        return;
    object.InvalidateRefs();
    for (auto& component : object.components) {
        Unlist(*component);
        Routines::StopAll(*component);
        component->InvalidateRefs();
    }
    Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); i++)
        InvalidateTree(transform.Child(i)->GetObject());
}

void World::RunLastHooks(Component& component) {
    // State is cleared before each call, so the hooks run once even if a component and its object
    // are both queued. OnDestroy is left out for components that never had OnCreate.
    if (std::exchange(component.isOn, false))
        Guarded(component, [&] { component.OnDisable(); });
    if (std::exchange(component.stage, Component::New) != Component::New)
        Guarded(component, [&] { component.OnDestroy(); });
}

void World::RunLastHooks(SceneObject& object) {
    // By index and with the size read each time, since a last hook may still add components.
    for (size_t i = 0; i < object.components.size(); i++)
        RunLastHooks(*object.components[i]);
    Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); i++)
        RunLastHooks(transform.Child(i)->GetObject());
}

void World::DeleteFromTemplate(SceneObject& child) {
    // Without this, the template's parent would keep a pointer to the deleted child. No hooks are
    // called here.
    child.GetTransform().Detach();
    delete &child;
}

bool World::HasDestroyed() { return !destroyed.empty(); }

void World::DeleteDestroyed() {
    // Hooks may destroy more objects. Nothing is deleted before all hooks have run.
    for (size_t i = 0; i < destroyed.size(); i++) {
        if (auto* component = dynamic_cast<Component*>(destroyed[i]))
            RunLastHooks(*component);
        else if (auto* tree = dynamic_cast<SceneObject*>(destroyed[i]))
            RunLastHooks(*tree);
    }
    static std::vector<Object*> now;
    now.clear();
    // Swapped out, so that anything destroyed while these are deleted goes into the emptied list
    // and waits for the next call.
    now.swap(destroyed);
    // Components first: their object may be among the destroyed ones.
    for (Object*& object : now)
        if (auto* component = dynamic_cast<Component*>(object)) {
            // The object owns its components, so erasing the entry deletes this one. The null then
            // keeps the loop below from deleting it again.
            std::erase_if(component->GetObject().components, [&](auto& one) { return one.get() == component; });
            object = nullptr;
        }
    for (Object* object : now)
        delete object;
}

std::vector<std::unique_ptr<Scene>>& World::AllScenes() {
    static std::vector<std::unique_ptr<Scene>> scenes;
    return scenes;
}

// Only hands over the ownership. The components stay asleep until WakeScene or RefreshActivity
// reaches them.
void World::Adopt(Scene& scene, std::unique_ptr<SceneObject> root) {
    root->isTemplateRoot = false;
    root->scene = &scene;
    scene.roots.push_back(std::move(root));
}

void World::WakeScene(Scene& scene) {
    // OnCreate runs for the whole scene before the first OnEnable.
    ComponentSnapshot woken;
    for (SceneObject* root : scene.Roots())
        UpdateActivity(*root, true, [&](Component& component) { woken.Add(component); });
    Wake(woken);
}

void World::Move(SceneObject& object, Scene& scene) {
    Transform& transform = object.GetTransform();
    if (object.scene == &scene)
        return;
    // Read before Detach and applied again afterwards, so the object keeps its place in the world
    // even if it had a parent.
    Vec3 position = transform.Position();
    Quat rotation = transform.Rotation();
    transform.Detach();
    object.scene = &scene;
    scene.roots.emplace_back(&object);
    transform.SetPosition(position);
    transform.SetRotation(rotation);
    RefreshActivity(object);
}

void World::Reset() {
    for (auto& scene : AllScenes())
        EndScene(*scene);
    // Repeated, because deleting objects may queue further ones.
    while (HasDestroyed())
        DeleteDestroyed();
    Routines::Reset();
    active = nullptr;
    AllScenes().clear();
    // Cleared only after the last hooks have run, since those may still switch on or list
    // components.
    starting.clear();
    for (HookList& list : hookLists)
        list.Clear();
}
