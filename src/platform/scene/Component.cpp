/*
 * Passes a component's position and name on to its scene object, its switching on and off to
 * World, and its coroutines to Routines.
 */
#include "platform/scene/Component.h"
#include "platform/core/Change.h"
#include "platform/scene/Transform.h"
#include "platform/scene/World.h"

DESCRIBE(Component, Object)
    FIELDS(enabled)
END

Component::~Component() {
    World::Unlist(*this);
    // Each running routine keeps a plain pointer to its owner, so none may outlive the component.
    Routines::StopAll(*this);
}

Transform& Component::GetTransform() const { return object->GetTransform(); }
Vec3 Component::Position() const { return object->GetTransform().Position(); }
std::string_view Component::Name() const { return object ? object->Name() : std::string_view(); }
void Component::SetName(std::string_view name) { object->SetName(name); }

bool Component::IsWorking() const { return isOn && IsAlive(); }

void Component::SetEnabled(bool on) {
    if (!Change(enabled, on))
        return;
    // Before creation, or while the object or a parent is inactive, only the flag is stored.
    if (stage != New && IsAlive() && object->IsActiveInTree())
        World::SetOn(*this, on);
}

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Start(*this, std::move(routine)); }
void Component::StopRoutine(RoutineHandle routine) { Routines::Stop(routine); }
void Component::StopRoutines() { Routines::StopAll(*this); }
