#pragma once
#include "platform/scene/Component.h"
#include <exception>
#include <functional>

// Routines that report their exceptions.
namespace CRoutineExtension {
// `done` is called once at the end, with null or with the exception that ended the routine. It isn't called if the
// routine is stopped.
RoutineHandle StartExtendedRoutine(Component& component, Routine routine,
                                   std::function<void(std::exception_ptr)> done = nullptr);
void StopExtendedRoutine(Component& component, RoutineHandle handle);
} // namespace CRoutineExtension
