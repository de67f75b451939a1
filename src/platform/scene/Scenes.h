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

// A scene on its way. Copies follow the same one.
class SceneLoad {
public:
    float Progress() const;
    bool IsDone() const;
    Listeners<>& Done() const; // heard when it stands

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
// Acts at the end of the frame: the old scene goes, the new one comes. Several loads run in their order.
void Load(std::string_view name);
SceneLoad LoadAsync(std::string_view name, bool beside = false);
Scene& Active();
void SetActive(std::string_view name);
std::vector<Scene*> Loaded();
void Keep(SceneObject& object);             // stays when its scene goes
Listeners<Scene*, Scene*>& ActiveChanged(); // the old one, the new one
void SetLoadBudget(float milliseconds);     // a frame, for loads in the background
Task<> FreeUnused();

// Content makes a scene's objects, asleep, from its name; none for an unknown one.
struct Source {
    std::vector<std::unique_ptr<SceneObject>> roots;
    std::function<float()> advance; // goes on making them; 1: all are complete
};
using Reader = std::function<std::optional<Source>(std::string_view name)>;
Reader SetReader(Reader reader); // gives the one before
void SetFreeing(std::function<void()> freeUnused);
} // namespace Scenes
