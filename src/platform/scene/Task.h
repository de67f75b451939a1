// Coroutines without an owner, and results that arrive later.
#pragma once
#include "platform/core/Errors.h"
#include "platform/scene/Routine.h"
#include <mutex>
#include <optional>

template <class T> struct TaskState {
    std::mutex mutex; // a Promise may be fulfilled on any thread
    bool done = false;
    std::exception_ptr exception;
    std::optional<std::conditional_t<std::is_void_v<T>, bool, T>> value;
};

// Runs immediately until its first wait, then continues together with the routines. Copies share the result.
template <class T = void> class Task {
public:
    struct promise_type;
    Task() = default;
    explicit Task(std::shared_ptr<TaskState<T>> state) : state(std::move(state)) {}

    bool IsDone() const {
        if (!state)
            return true;
        std::lock_guard lock(state->mutex);
        return state->done;
    }
    // Throws the exception that ended the task, if there was one.
    T Result() const {
        Require(state && IsDone(), "The task hasn't ended yet");
        if (state->exception)
            std::rethrow_exception(state->exception);
        if constexpr (!std::is_void_v<T>)
            return *state->value;
    }

private:
    std::shared_ptr<TaskState<T>> state;
};

// Creates a task whose result is set by hand, from any thread.
template <class T = void> class Promise {
public:
    Promise() : state(std::make_shared<TaskState<T>>()) {}
    Task<T> GetTask() const { return Task<T>(state); }
    template <class... V> void Set(V&&... value) const {
        std::lock_guard lock(state->mutex);
        if (state->done)
            return;
        if constexpr (sizeof...(V) > 0)
            state->value.emplace(std::forward<V>(value)...);
        state->done = true;
    }
    void Fail(std::exception_ptr exception) const {
        std::lock_guard lock(state->mutex);
        if (state->done)
            return;
        state->exception = exception;
        state->done = true;
    }

private:
    std::shared_ptr<TaskState<T>> state;
};

namespace Tasks {
// Registers a coroutine that is about to start, so that the frame loop continues it.
void Begin(std::coroutine_handle<> coroutine, RoutinePromise& promise);
} // namespace Tasks

template <class T> struct TaskPromise : RoutinePromise {
    Promise<T> answer;
    void unhandled_exception() { answer.Fail(std::current_exception()); }
};
template <class T> struct TaskReturn : TaskPromise<T> {
    template <class V> void return_value(V&& value) { this->answer.Set(std::forward<V>(value)); }
};
template <> struct TaskReturn<void> : TaskPromise<void> {
    void return_void() { answer.Set(); }
};
template <class T> struct Task<T>::promise_type : TaskReturn<T> {
    Task<T> get_return_object() {
        Tasks::Begin(std::coroutine_handle<promise_type>::from_promise(*this), *this);
        return this->answer.GetTask();
    }
    std::suspend_never initial_suspend() noexcept { return {}; }
};

Task<> Delay(float realSeconds);
// Which of the two ended first: 0 or 1. The other one continues.
template <class A, class B> Task<int> FirstOf(Task<A> a, Task<B> b) {
    while (!a.IsDone() && !b.IsDone())
        co_await NextFrame();
    co_return a.IsDone() ? 0 : 1;
}
