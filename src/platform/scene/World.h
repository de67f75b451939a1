// The inside of the scene folder: who is active, whose hooks run, who waits to be freed.
#pragma once
#include "platform/scene/Scenes.h"
#include <functional>
#include <memory>
#include <vector>

// Copies a tree without waking it. References inside it lead into the copy.
SceneObject* CopyTree(SceneObject& original);

class ComponentWalk;

class World {
public:
    // Activity
    static void SetOn(Component& component, bool on);
    static void CreateAdded(Component& component);
    static void RefreshActivity(SceneObject& tree); // after a change of parent or of its own switch
    static void TellFields(Component& component);

    // The frame
    static void RunStarts();
    static void RunHook(uint32_t hook);
    static void TellAll(uint32_t hook, bool value); // OnPause, OnFocus, OnQuit: active objects only
    static void DeleteDestroyed();                  // last hooks of what was destroyed, then its memory
    static bool HasDestroyed();

    // Destroying
    static void Destroy(Object* object);
    static void Unlist(Component& component);

    static void Cut(SceneObject& child); // out of a template's tree, without hooks

    // Scenes; the last one holds what was kept.
    static std::vector<std::unique_ptr<Scene>>& AllScenes();
    static Scene& Kept();
    static Scene* active;
    static void EndScene(Scene& scene);
    static void Adopt(Scene& scene, std::unique_ptr<SceneObject> root); // asleep, until WakeScene
    static void WakeScene(Scene& scene);
    static void Move(SceneObject& object, Scene& scene);
    static void RunSceneLoads();
    static void Reset();

private:
    static void Spread(SceneObject& object, bool above, const std::function<void(Component&)>& visit);
    static void Wake(const ComponentWalk& changed);
    static void List(Component& component);
    static void EndTree(SceneObject& object);
    static void LastHooks(SceneObject& object);
    static void LastHooks(Component& component);
};

// The clock as the frame loop sets it.
namespace Clock {
void Begin(float realSeconds); // a new frame
void Miss(float realSeconds);  // they passed without one
void BeginPhysicsStep();
void EndPhysicsStep();
int PhysicsStepsDue(); // of this frame
void RestartLevel();
void Reset();
double GameTime();
double RealTime();
} // namespace Clock

class Routines {
public:
    static RoutineHandle Start(Component& owner, Routine routine);
    static void Stop(RoutineHandle handle);
    static void StopAll(Component& owner);
    static void Step();       // those whose wait is over
    static void EndOfFrame(); // those that wait for the end of the frame
    static void Reset();
};
