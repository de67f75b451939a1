/*
 * Loads scenes, keeps track of the active one and searches the objects of all scenes. Load and
 * LoadAsync only put a request into the queue; World::RunSceneLoads works through it in order.
 * Advance opens the source and runs its steps, and Enter then moves the finished roots into a new
 * scene and wakes it. The queue and the caller's SceneLoad share one state, through which progress
 * and completion are reported.
 */
#include "platform/scene/Scenes.h"
#include "platform/core/Log.h"
#include "platform/scene/Find.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/scene/World.h"
#include <deque>

Scene* World::active = nullptr;

namespace {
// Raised before use, so the first scene gets 1. The kept scene has -1, which leaves it out of
// Loaded().
int lastIndex = 0;
// Milliseconds that a background load may use per call of RunSceneLoads; other loads ignore it.
float loadBudget = 4;
// Set before main starts, so it can't be a plain static variable.
Scenes::Reader& TheReader() {
    static Scenes::Reader reader;
    return reader;
}
std::function<void()>& Freeing() {
    static std::function<void()> freeing;
    return freeing;
}
Listeners<Scene*, Scene*> activeChanged;

// A loading scene: its objects are created step by step, within the time budget, and become active together.
struct Loading {
    std::shared_ptr<SceneLoad::State> state;
    bool inBackground = false;
    std::optional<Scenes::Source> source;
};
std::deque<Loading> loads;

// Listeners run after the switch and get the old and the new scene. Choosing the scene that is
// already active calls nobody.
void MakeActive(Scene* scene) {
    Scene* old = std::exchange(World::active, scene);
    if (old != scene)
        activeChanged(old, scene);
}
} // namespace

Scene::~Scene() = default;

std::vector<SceneObject*> Scene::Roots() const {
    std::vector<SceneObject*> all;
    for (auto& root : roots)
        all.push_back(root.get());
    return all;
}

Scene& World::Kept() {
    for (auto& scene : AllScenes())
        if (scene->Name() == "Kept")
            return *scene;
    return *AllScenes().emplace_back(std::make_unique<Scene>("Kept", -1));
}

void World::EndScene(Scene& scene) {
    // Roots() returns a new list, so the loop doesn't depend on what Destroy does to the scene's
    // own one.
    for (SceneObject* root : scene.Roots())
        Destroy(root);
}

// The last step of a load: the objects enter the world and become active.
static void Enter(Loading& load) {
    const Scene* kept = &World::Kept(); // may add a scene, so call it before iterating over the list
    auto& all = World::AllScenes();
    if (!load.state->beside) {
        for (auto& scene : all)
            if (scene.get() != kept)
                World::EndScene(*scene);
        // Repeats until nothing is waiting, in case a deletion destroys further objects.
        while (World::HasDestroyed())
            World::DeleteDestroyed();
        // The active scene is spared for now: World::active still points to it, and the listeners
        // in MakeActive receive it as the old scene. It is removed right after that.
        std::erase_if(all, [&](auto& scene) { return scene.get() != kept && scene.get() != World::active; });
        Clock::RestartLevel();
    }
    Scene* scene = all.emplace_back(std::make_unique<Scene>(load.state->name, ++lastIndex)).get();
    for (auto& root : load.source->roots)
        World::Adopt(*scene, std::move(root));
    if (!load.state->beside) {
        Scene* old = World::active;
        MakeActive(scene);
        std::erase_if(all, [&](auto& one) { return one.get() == old && one.get() != kept; });
    }
    World::WakeScene(*scene);
    // Progress and done are set before the listeners run, so a listener that asks the handle sees
    // a finished load.
    load.state->progress = 1;
    load.state->done = true;
    load.state->listeners();
}

// Returns true when the load is finished.
static bool Advance(Loading& load) {
    // The source is opened on the first call only; later calls go on with its next step.
    if (!load.source) {
        load.source = TheReader() ? TheReader()(load.state->name) : std::nullopt;
        if (!load.source) {
            Log::Error("No such scene: " + load.state->name);
            // A failed load also counts as done, so a routine that awaits it continues instead of
            // waiting forever.
            load.state->done = true;
            load.state->listeners();
            return true;
        }
    }
    Time::Stopwatch watch;
    while (load.source->advance) {
        float progress = load.source->advance();
        // The steps fill the first 90 percent: half of them done shows 0.45. Enter sets the rest.
        load.state->progress = 0.9f * progress;
        if (progress >= 1)
            break;
        // Checked after a step, so each call makes at least one. With a budget of 4 and steps of 3
        // ms, the second step ends at 6 ms and the load pauses until the next call.
        if (load.inBackground && watch.Milliseconds() > loadBudget)
            return false;
    }
    Enter(load);
    return true;
}

void World::RunSceneLoads() {
    while (!loads.empty()) {
        // Taken out of the queue first, because Advance calls listeners that may queue another
        // load. Such a load still runs in this loop.
        Loading load = std::move(loads.front());
        loads.pop_front();
        if (!Advance(load)) {
            // Back to the front, so later requests wait for this one, even those that don't load
            // in the background.
            loads.push_front(std::move(load));
            return;
        }
    }
}

// A handle without a state counts as a finished load.
float SceneLoad::Progress() const { return state ? state->progress : 1; }
bool SceneLoad::IsDone() const { return !state || state->done; }
Listeners<>& SceneLoad::Done() const { return state->listeners; }

namespace Scenes {
static SceneLoad Add(std::string_view name, bool beside, bool inBackground) {
    auto state = std::make_shared<SceneLoad::State>();
    state->name = name;
    state->beside = beside;
    Loading load;
    load.state = state;
    load.inBackground = inBackground;
    loads.push_back(std::move(load));
    return {state};
}

void Load(std::string_view name) { Add(name, false, false); }
SceneLoad LoadAsync(std::string_view name, bool beside) { return Add(name, beside, true); }

// Creates a nameless scene if there is none yet. That sets the pointer directly, so the
// ActiveChanged listeners aren't called.
Scene& Active() {
    if (!World::active)
        World::active = World::AllScenes().emplace_back(std::make_unique<Scene>("", ++lastIndex)).get();
    return *World::active;
}

void SetActive(std::string_view name) {
    for (auto& scene : World::AllScenes())
        if (scene->Name() == name)
            return MakeActive(scene.get());
    Log::Error("No such scene is loaded: " + std::string(name));
}

std::vector<Scene*> Loaded() {
    std::vector<Scene*> all;
    for (auto& scene : World::AllScenes())
        if (scene->Index() >= 0)
            all.push_back(scene.get());
    return all;
}

void Keep(SceneObject& object) { World::Move(object, World::Kept()); }

Listeners<Scene*, Scene*>& ActiveChanged() { return activeChanged; }
void SetLoadBudget(float milliseconds) { loadBudget = milliseconds; }

Task<> FreeUnused() {
    co_await EndOfFrame();
    if (Freeing())
        Freeing()();
}

// Returns the previous reader, so the caller can put it back later.
Reader SetReader(Reader reader) { return std::exchange(TheReader(), std::move(reader)); }
void SetFreeing(std::function<void()> freeUnused) { Freeing() = std::move(freeUnused); }
} // namespace Scenes

namespace Find {
bool Visit(const std::function<bool(Component&)>& visit) {
    for (auto& scene : World::AllScenes())
        for (SceneObject* root : scene->Roots())
            if (root->IsActive() && !LookUp::Below(*root, false, visit))
                return false;
    return true;
}

// Depth first, a parent before its children. An inactive object hides everything below it unless
// inactiveToo is set.
template <class F> static SceneObject* Search(SceneObject& object, bool inactiveToo, F fits) {
    if (!inactiveToo && !object.IsActive())
        return nullptr;
    if (fits(object))
        return &object;
    Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); i++)
        if (SceneObject* found = Search(transform.Child(i)->GetObject(), inactiveToo, fits))
            return found;
    return nullptr;
}
template <class F> static SceneObject* SearchAll(bool inactiveToo, F fits) {
    for (auto& scene : World::AllScenes())
        for (SceneObject* root : scene->Roots())
            if (SceneObject* found = Search(*root, inactiveToo, fits))
                return found;
    return nullptr;
}

SceneObject* ByName(std::string_view name) {
    return SearchAll(false, [&](SceneObject& object) { return object.Name() == name; });
}
SceneObject* ByTag(std::string_view tag) {
    return SearchAll(false, [&](SceneObject& object) { return object.Tag() == tag; });
}
std::vector<SceneObject*> Everything() {
    std::vector<SceneObject*> all;
    // The test refuses every object, so the search never stops early and passes through all of
    // them, inactive ones included.
    SearchAll(true, [&](SceneObject& object) {
        all.push_back(&object);
        return false;
    });
    return all;
}
} // namespace Find
