#pragma once
#include "platform/core/Delegate.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Task.h"
#include <functional>
#include <memory>
#include <string>
#include <vector>

// A loaded scene: the owner of its root objects.
class Scene {
public:
    Scene(std::string_view name, int index) : name(name), index(index) {}
    ~Scene();
    const std::string& Name() const { return name; }
    int Index() const { return index; }
    std::vector<SceneObject*> Roots() const;

private:
    friend class SceneObject;
    friend class Transform;
    friend class World;
    friend class SceneCopier;
    std::string name;
    int index;
    std::vector<std::unique_ptr<SceneObject>> roots;
};

// The progress of a loading scene. Copies share it.
class SceneLoad {
public:
    float Progress() const;
    bool IsDone() const;
    Listeners<>& Done() const; // called when the scene is loaded

    struct State {
        std::string name;
        bool beside = false;
        float progress = 0;
        bool done = false;
        Listeners<> listeners;
    };
    std::shared_ptr<State> state;
};

namespace Scenes {
// Takes effect at the end of the frame, when the new scene replaces the old one. Several loads run in order.
void Load(std::string_view name);
SceneLoad LoadAsync(std::string_view name, bool beside = false);
Scene& Active();
void SetActive(std::string_view name);
std::vector<Scene*> Loaded();
void Keep(SceneObject& object);             // the object survives when its scene is replaced
Listeners<Scene*, Scene*>& ActiveChanged(); // arguments: the old scene, the new one
void SetLoadBudget(float milliseconds);     // time per frame for loading in the background
Task<> FreeUnused();

// The inactive objects of a scene. The reader returns none for an unknown name.
struct Source {
    std::vector<std::unique_ptr<SceneObject>> roots;
    std::function<float()> advance; // continues to create them; returns the progress, 1 when complete
};
using Reader = std::function<std::optional<Source>(std::string_view name)>;
Reader SetReader(Reader reader); // returns the previous one
void SetFreeing(std::function<void()> freeUnused);
} // namespace Scenes
