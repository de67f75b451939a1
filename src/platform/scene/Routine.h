// Routines: coroutines that belong to a component and continue frame by frame.
//
//     Routine CMolotov::Burn() {
//         co_await Seconds(duration);
//         co_await FadeOut();
//         ReturnToPool();
//     }
//
// Take arguments by value. Don't use co_await inside a braced list or a conditional operator.
#pragma once
#include "platform/core/Object.h"
#include <coroutine>
#include <exception>
#include <functional>
#include <type_traits>
#include <utility>

struct RoutineRun;

// A condition that a routine waits for. It is stored in the coroutine's frame.
class Wait {
public:
    virtual ~Wait() = default;
    virtual bool IsOver() = 0; // called once per frame, from the next frame on
    bool untilEndOfFrame = false;
};

// A coroutine that hasn't started yet. StartRoutine starts it; awaiting it makes it a part of the awaiting routine.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    explicit Routine(Handle handle) : handle(handle) {}
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle)
            handle.destroy();
    }
    explicit operator bool() const { return static_cast<bool>(handle); }

private:
    friend struct RoutineRun;
    friend class Routines;
    friend struct NestedRoutine;
    Handle handle;
};

// Refers to a started routine, also if it already ended in its first step.
class RoutineHandle {
public:
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); }
    bool operator==(const RoutineHandle&) const = default;

private:
    friend class Routines;
    uint32_t index = 0;
    uint32_t generation = 0;
};

namespace Waits {
// Stores the wait in the run and returns to the caller.
void Suspend(RoutineRun* run, std::coroutine_handle<> from, Wait& wait);

struct Frames : Wait {
    bool IsOver() override { return true; }
};
struct Clock : Wait {
    Clock(float seconds, bool real);
    bool IsOver() override;
    double end;
    bool real;
};
template <class F> struct Question : Wait {
    explicit Question(F ask) : ask(std::move(ask)) {}
    bool IsOver() override { return ask(); }
    F ask;
};
// Waits for anything with IsDone().
template <class T> struct Done : Wait {
    explicit Done(T awaited) : awaited(std::move(awaited)) {}
    bool IsOver() override { return awaited.IsDone(); }
    T awaited;
};
} // namespace Waits

inline Waits::Frames NextFrame() { return {}; }
inline Waits::Frames EndOfFrame() {
    Waits::Frames wait;
    wait.untilEndOfFrame = true;
    return wait;
}
inline Waits::Clock Seconds(float gameTime) { return {gameTime, false}; }
inline Waits::Clock RealSeconds(float realTime) { return {realTime, true}; }
// Called from the next frame on. Store a lambda with non-trivial captures in a variable first: g++ 12 destroys its
// captures twice if it is written inside a co_await expression.
template <class F>
requires std::is_trivially_destructible_v<F> Waits::Question<F> Until(F ask) { return Waits::Question<F>(ask); }
inline Waits::Question<std::function<bool()>> Until(const std::function<bool()>& ask) {
    return Waits::Question<std::function<bool()>>(ask);
}

template <class T>
concept Awaitable = requires(T& awaited) {
    { awaited.IsDone() } -> std::convertible_to<bool>;
};

// For awaiting a pointer to something with IsDone(), like a download.
template <class P> struct Shared {
    P pointer;
    bool IsDone() { return pointer->IsDone(); }
    P Result() { return pointer; }
};
template <class P>
concept SharedAwaitable = requires(P& pointer) {
    { pointer->IsDone() } -> std::convertible_to<bool>;
};

// Awaits a Wait, or anything with IsDone(). If that is already done, the routine continues immediately.
template <class W> struct WaitAwaiter {
    W wait;
    RoutineRun* run;
    bool await_ready() { return false; }
    void await_suspend(std::coroutine_handle<> from) { Waits::Suspend(run, from, wait); }
    void await_resume() {}
};
template <class T> struct DoneAwaiter {
    Waits::Done<T> wait;
    RoutineRun* run;
    bool await_ready() { return wait.awaited.IsDone(); }
    void await_suspend(std::coroutine_handle<> from) { Waits::Suspend(run, from, wait); }
    decltype(auto) await_resume() {
        if constexpr (requires { wait.awaited.Result(); })
            return wait.awaited.Result();
    }
};
// Starts the inner routine immediately, and continues in the frame in which it ends.
struct NestedRoutine {
    Routine inner;
    RoutineRun* run;
    bool await_ready() { return !inner.handle || inner.handle.done(); }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<> from);
    void await_resume();
};

// The common part of routines and tasks.
struct RoutinePromise {
    static void* operator new(size_t size);
    static void operator delete(void* memory, size_t size);

    template <class W>
    requires std::is_base_of_v<Wait, std::remove_cvref_t<W>>
    auto await_transform(W&& wait) { return WaitAwaiter<std::remove_cvref_t<W>>{std::forward<W>(wait), run}; }
    template <Awaitable T>
    requires(!std::is_base_of_v<Wait, std::remove_cvref_t<T>>) auto await_transform(T&& awaited) {
        return DoneAwaiter<std::remove_cvref_t<T>>{Waits::Done<std::remove_cvref_t<T>>(std::forward<T>(awaited)), run};
    }
    template <SharedAwaitable P>
    requires(!Awaitable<P>) auto await_transform(P pointer) {
        return DoneAwaiter<Shared<P>>{Waits::Done<Shared<P>>({std::move(pointer)}), run};
    }
    NestedRoutine await_transform(Routine&& inner) { return {std::move(inner), run}; }

    struct Final {
        bool await_ready() noexcept { return false; }
        template <class P> std::coroutine_handle<> await_suspend(std::coroutine_handle<P> ended) noexcept {
            return ended.promise().Ended();
        }
        void await_resume() noexcept {}
    };
    std::suspend_always initial_suspend() noexcept { return {}; }
    Final final_suspend() noexcept { return {}; }
    void unhandled_exception() { exception = std::current_exception(); }
    std::coroutine_handle<> Ended() noexcept; // returns the coroutine that continues now

    RoutineRun* run = nullptr;
    std::coroutine_handle<> parent;
    std::exception_ptr exception;
};

struct Routine::promise_type : RoutinePromise {
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    void return_void() {}
};
