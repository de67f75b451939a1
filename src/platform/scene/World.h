// Internal functions of the scene folder: which objects are active, which hooks run, what waits for deletion.
#pragma once
#include "platform/scene/Scenes.h"
#include <functional>
#include <memory>
#include <vector>

// Copies a tree without running hooks. References inside the tree then refer to the copies.
SceneObject* CopyTree(SceneObject& original);

class ComponentSnapshot;

class World {
public:
    // Activity
    static void SetOn(Component& component, bool on);
    static void CreateAdded(Component& component);
    static void RefreshActivity(SceneObject& tree); // after a change of its parent or of its active flag
    static void NotifyFieldsChanged(Component& component);

    // The frame
    static void RunStarts();
    static void RunHook(uint32_t hook);
    static void NotifyAll(uint32_t hook, bool value); // OnPause, OnFocus or OnQuit, for active objects only
    // Runs OnDisable and OnDestroy of destroyed objects, then deletes them.
    static void DeleteDestroyed();
    static bool HasDestroyed();

    // Destroying
    static void Destroy(Object* object);
    static void Unlist(Component& component);

    static void DeleteFromTemplate(SceneObject& child); // deletes it from a template's tree without running hooks

    // Scenes; a special one holds the objects of Scenes::Keep
    static std::vector<std::unique_ptr<Scene>>& AllScenes();
    static Scene& Kept();
    static Scene* active;
    static void EndScene(Scene& scene);
    static void Adopt(Scene& scene, std::unique_ptr<SceneObject> root); // inactive until WakeScene
    static void WakeScene(Scene& scene);
    static void Move(SceneObject& object, Scene& scene);
    static void RunSceneLoads();
    static void Reset();

private:
    static void UpdateActivity(SceneObject& object, bool above, const std::function<void(Component&)>& visit);
    static void Wake(const ComponentSnapshot& changed);
    static void List(Component& component);
    static void InvalidateTree(SceneObject& object);
    static void RunLastHooks(SceneObject& object);
    static void RunLastHooks(Component& component);
};

// The clock behind Time, driven by the frame loop
namespace Clock {
void Begin(float realSeconds); // starts a new frame
void Skip(float realSeconds);  // counts real time that passed without a frame
void BeginPhysicsStep();
void EndPhysicsStep();
int TakePhysicsSteps(); // number of steps that became due since the last call
void RestartLevel();
void Reset();
} // namespace Clock

class Routines {
public:
    static RoutineHandle Start(Component& owner, Routine routine);
    static void Stop(RoutineHandle handle);
    static void StopAll(Component& owner);
    static void Step();       // continues those whose wait is over
    static void EndOfFrame(); // continues those that wait for the end of the frame
    static void Reset();
};
