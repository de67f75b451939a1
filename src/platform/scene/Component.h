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

// What makes a scene object do something. Derived classes override the hooks that they need; the others cost nothing.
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
    // Enabled on an object that is active with all above it.
    bool IsWorking() const;

    // The look-ups of its object, beginning with the object itself. T may be an interface.
    template <class T> T* Get() const;
    template <class T> std::vector<T*> GetAll() const;
    template <class T> T* InChildren(bool inactiveToo = false) const;
    template <class T> std::vector<T*> AllInChildren(bool inactiveToo = false) const;
    template <class T> T* InParents(bool inactiveToo = false) const;

    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(RoutineHandle routine);
    void StopRoutines();

    // Hooks, called by the frame loop and by whoever hands on an event.
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnClick(PointerEvent&) {}
    virtual void OnPotentialDrag(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}

protected:
    virtual void OnFields() {} // fields were written on an object that is already created
    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnPhysicsStep() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnPause(bool) {}
    virtual void OnFocus(bool) {}
    virtual void OnQuit() {}
    virtual void OnCameraImage(RenderTexture*, RenderTexture*) {}

private:
    friend class SceneObject;
    friend class World;
    friend class Routines;
    friend class Camera; // hands the finished picture to OnCameraImage
    enum Stage : uint8_t { New, Created, Started };

    bool enabled = true;
    Stage stage = New;
    bool isOn = false;        // OnEnable has run, OnDisable not yet
    bool hasRoutines = false; // perhaps
    bool isListed = false;    // stands in the lists of its per-frame hooks
    SceneObject* object = nullptr;
};

// After fields of a component were written from outside (content, copies, clips, tests).
void FieldsChanged(Component& component);

#include "platform/scene/SceneObject.h"
