/*
 * Runs a routine inside a wrapper that catches its exception, logs it and hands it to a completion
 * callback. The returned handle belongs to the wrapper, so stopping it ends the wait before the
 * callback is reached.
 */
#include "engine/CRoutineExtension.h"
#include "platform/core/Log.h"

namespace {
std::string TextOf(const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "unknown";
    }
}

Routine Guard(Routine routine, std::function<void(std::exception_ptr)> done) {
    std::exception_ptr raised;
    try {
        co_await std::move(routine);
    } catch (...) {
        // Kept beyond the handler so that a single call of `done` serves both outcomes; it stays
        // null after a normal end.
        raised = std::current_exception();
    }
    if (raised)
        Log::Error("Coroutine threw exception " + TextOf(raised));
    if (done)
        done(raised);
}
} // namespace

RoutineHandle CRoutineExtension::StartExtendedRoutine(Component& component, Routine routine,
                                                      std::function<void(std::exception_ptr)> done) {
    return component.StartRoutine(Guard(std::move(routine), std::move(done)));
}

void CRoutineExtension::StopExtendedRoutine(Component& component, RoutineHandle handle) {
    component.StopRoutine(handle);
}
