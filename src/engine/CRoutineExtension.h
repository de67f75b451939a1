#pragma once
#include "platform/scene/Component.h"
#include <exception>
#include <functional>

// Routines whose faults somebody hears.
namespace CRoutineExtension {
// `done` is called once: with null at a normal end, else with what the routine raised. Not when it is stopped.
RoutineHandle StartExtendedRoutine(Component& component, Routine routine,
                                   std::function<void(std::exception_ptr)> done = nullptr);
void StopExtendedRoutine(Component& component, RoutineHandle handle);
} // namespace CRoutineExtension
