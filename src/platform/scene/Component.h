#pragma once
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Routine.h"
#include <string_view>
#include <vector>

class SceneObject;
class Transform;
class RenderTexture;
struct PointerEvent;

// Behaviour of a scene object. Derived classes override the hooks that they need; the others cost nothing.
class Component : public Object {
    DESCRIBED(Component)

public:
    Component() = default;
    ~Component() override;

    SceneObject& GetObject() const { return *object; }
    Transform& GetTransform() const;
    Vec3 Position() const;
    std::string_view Name() const override;
    void SetName(std::string_view name) override;

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    // Enabled, on an object that is active together with all its parents.
    bool IsWorking() const;

    // Search the object, its children or its parents for a component. T may be an interface.
    template <class T> T* Get() const;
    template <class T> std::vector<T*> GetAll() const;
    template <class T> T* InChildren(bool inactiveToo = false) const;
    template <class T> std::vector<T*> AllInChildren(bool inactiveToo = false) const;
    template <class T> T* InParents(bool inactiveToo = false) const;

    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(RoutineHandle routine);
    void StopRoutines();

    // Hooks, called by the frame loop and by the event system
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnClick(PointerEvent&) {}
    virtual void OnPotentialDrag(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}

protected:
    virtual void OnFields() {} // fields were changed from outside after OnCreate
    virtual void OnCreate() {} // once, when its object becomes active for the first time
    virtual void OnEnable() {}
    virtual void OnStart() {} // once, before its first OnUpdate
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnPhysicsStep() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnPause(bool) {} // the app goes to the background or comes back
    virtual void OnFocus(bool) {}
    virtual void OnQuit() {}
    virtual void OnCameraImage(RenderTexture*, RenderTexture*) {}

private:
    friend class SceneObject;
    friend class World;
    friend class Routines;
    friend class Camera; // calls OnCameraImage
    enum Stage : uint8_t { New, Created, Started };

    bool enabled = true;
    Stage stage = New;
    bool isOn = false;        // OnEnable was called, and OnDisable not yet
    bool hasRoutines = false; // false: it certainly has none
    bool isListed = false;    // is in the lists of its frame hooks
    SceneObject* object = nullptr;
};

// Call this after changing a component's fields from outside (content, copies, clips, tests).
void FieldsChanged(Component& component);

#include "platform/scene/SceneObject.h"
