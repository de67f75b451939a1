#include "platform/scene/Routine.h"
#include "platform/core/Log.h"
#include "platform/scene/Component.h"
#include "platform/scene/Task.h"
#include "platform/scene/Time.h"
#include "platform/scene/World.h"
#include <array>
#include <deque>

// A started routine with all routines that it awaits.
struct RoutineRun {
    Component* owner = nullptr;  // null: a task
    RoutineRun* next = nullptr;  // in the list of its owner's routines
    RoutineRun** link = nullptr; // the pointer that leads to it in that list
    std::coroutine_handle<> root;
    std::coroutine_handle<> top; // the innermost coroutine, which waits
    Wait* wait = nullptr;
    int lastFrame = -1;
    int lastEnd = -1; // value of `endsSeen` when its wait began
    uint32_t index = 0;
    uint32_t generation = 0;
    bool isStepping = false;
    bool hasEnded = false;
    bool isStopped = false;
    bool isUsed = false;
    std::exception_ptr exception; // that ended it; a task keeps its own for Result()
};

namespace {
std::deque<RoutineRun> runs;    // a deque, so that elements keep their addresses; ended ones are reused
std::vector<uint32_t> freeRuns; // indices of unused elements in `runs`
struct RunRef {
    RoutineRun* run;
    uint32_t generation;
    bool IsOver() const { return run->generation != generation; }
};
std::vector<RunRef> order;   // in order of starting
std::vector<RunRef> started; // while `order` is iterated
bool isIterating = false;
int endsSeen = 0; // number of ends of frames so far

// Memory of ended coroutine frames, reused since only few sizes occur. Switched off with the address checker, so that
// it notices accesses after a coroutine's end.
constexpr size_t sizeStep = 64;
#ifdef __SANITIZE_ADDRESS__
constexpr size_t sizes = 0;
#else
constexpr size_t sizes = 64;
#endif
struct FreeFrame {
    FreeFrame* next;
};
std::array<FreeFrame*, sizes + 1> freeFrames{}; // trivially destructible, so it outlives every coroutine

RoutineRun& Take() {
    uint32_t index;
    if (freeRuns.empty()) {
        index = static_cast<uint32_t>(runs.size());
        runs.emplace_back();
    } else {
        index = freeRuns.back();
        freeRuns.pop_back();
    }
    RoutineRun& run = runs[index];
    uint32_t generation = run.generation + 1;
    run = {};
    run.index = index;
    run.generation = generation;
    run.isUsed = true;
    return run;
}

void Enlist(RoutineRun& run) { (isIterating ? started : order).push_back({&run, run.generation}); }

// Routines by owner, so that stopping those of one owner is fast. Each list is shared by several owners.
std::array<RoutineRun*, 256> owned{};
RoutineRun*& ListOf(const Component& owner) { return owned[static_cast<size_t>(owner.Id()) % owned.size()]; }

void Join(RoutineRun& run, RoutineRun*& list) {
    run.next = std::exchange(list, &run);
    run.link = &list;
    if (run.next)
        run.next->link = &run.next;
}

void Leave(RoutineRun& run) {
    if (!run.link)
        return;
    *run.link = run.next;
    if (run.next)
        run.next->link = run.link;
    run.link = nullptr;
}

RoutineRun* FirstOf(const Component& owner) {
    RoutineRun* run = ListOf(owner);
    while (run && run->owner != &owner)
        run = run->next;
    return run;
}

// Deletes the coroutine, unless it is running now: then StepOne does that.
void End(RoutineRun& run) {
    if (!run.isUsed)
        return;
    Leave(run);
    run.isStopped = true;
    if (run.isStepping)
        return;
    run.isUsed = false;
    run.generation++;
    std::coroutine_handle<> root = std::exchange(run.root, nullptr);
    freeRuns.push_back(run.index);
    if (root)
        root.destroy(); // also destroys the routines that it awaits
}

void StepOne(RoutineRun& run) {
    run.lastFrame = Time::Frame();
    run.wait = nullptr;
    run.isStepping = true;
    std::coroutine_handle<> top = run.top;
    top.resume();
    run.isStepping = false;
    if (run.hasEnded) {
        if (std::exception_ptr exception = std::exchange(run.exception, nullptr))
            Log::Exception(exception, run.owner->IsAlive() ? run.owner : nullptr);
        End(run);
    } else if (run.isStopped) {
        End(run);
    }
}

template <class Due> void StepAll(Due due) {
    isIterating = true;
    for (size_t i = 0; i < order.size(); i++)
        if (RunRef ref = order[i]; !ref.IsOver() && !ref.run->isStepping) {
            RoutineRun* run = ref.run;
            if (run->hasEnded) { // a task that ended before its first wait
                End(*run);
                continue;
            }
            bool isDue = false;
            run->isStepping = true; // the condition may stop its own routine
            try {
                isDue = run->wait && due(*run);
            } catch (...) {
                Log::Exception(std::current_exception(), run->owner);
                run->isStopped = true;
            }
            run->isStepping = false;
            if (run->isStopped)
                End(*run);
            else if (isDue)
                StepOne(*run);
        }
    isIterating = false;
    std::erase_if(order, [](const RunRef& ref) { return ref.IsOver(); });
    order.insert(order.end(), started.begin(), started.end());
    started.clear();
}
} // namespace

void* RoutinePromise::operator new(size_t size) {
    size_t rounded = (size + sizeStep - 1) / sizeStep;
    if (rounded < sizes && freeFrames[rounded])
        return std::exchange(freeFrames[rounded], freeFrames[rounded]->next);
    return ::operator new(rounded* sizeStep);
}

void RoutinePromise::operator delete(void* memory, size_t size) {
    size_t rounded = (size + sizeStep - 1) / sizeStep;
    if (rounded < sizes)
        freeFrames[rounded] = new (memory) FreeFrame{freeFrames[rounded]};
    else
        ::operator delete(memory);
}

std::coroutine_handle<> RoutinePromise::Ended() noexcept {
    if (parent)
        return parent;
    run->hasEnded = true;
    run->exception = exception;
    return std::noop_coroutine();
}

std::coroutine_handle<> NestedRoutine::await_suspend(std::coroutine_handle<> from) {
    inner.handle.promise().run = run;
    inner.handle.promise().parent = from;
    return inner.handle;
}
void NestedRoutine::await_resume() {
    if (inner.handle && inner.handle.promise().exception)
        std::rethrow_exception(inner.handle.promise().exception);
}

namespace Waits {
void Suspend(RoutineRun* run, std::coroutine_handle<> from, Wait& wait) {
    run->top = from;
    run->wait = &wait;
    run->lastEnd = endsSeen;
}

static double Now(bool real) { return real ? Time::ForegroundSinceStart() : Time::SinceStart(); }

Clock::Clock(float seconds, bool real) : end(Now(real) + static_cast<double>(seconds)), real(real) {}

bool Clock::IsOver() {
    // Tolerates rounding errors, so that ten waits of 0.1 s take as long as one of 1 s.
    return Now(real) >= end - 1e-6;
}
} // namespace Waits

bool RoutineHandle::IsRunning() const {
    return generation != 0 && runs[index].isUsed && runs[index].generation == generation && !runs[index].hasEnded &&
           !runs[index].isStopped;
}

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    if (!routine.handle)
        return {};
    if (!owner.IsAlive() || !owner.GetObject().IsActiveInTree()) {
        Log::Error("A routine cannot start on an inactive object", &owner);
        return {};
    }
    RoutineRun& run = Take();
    run.owner = &owner;
    run.root = run.top = std::exchange(routine.handle, nullptr);
    Routine::Handle::from_address(run.root.address()).promise().run = &run;
    owner.hasRoutines = true;
    Join(run, ListOf(owner));
    Enlist(run);
    RoutineHandle handle;
    handle.index = run.index;
    handle.generation = run.generation;
    StepOne(run);
    return handle;
}

void Routines::Stop(RoutineHandle handle) {
    if (handle.IsRunning())
        End(runs[handle.index]);
}

void Routines::StopAll(Component& owner) {
    if (!std::exchange(owner.hasRoutines, false))
        return;
    // Ending a routine may start others, through the destructors of its variables.
    while (RoutineRun* run = FirstOf(owner))
        End(*run);
}

void Routines::Step() {
    int frame = Time::Frame();
    StepAll(
        [frame](RoutineRun& run) { return !run.wait->untilEndOfFrame && run.lastFrame < frame && run.wait->IsOver(); });
}

void Routines::EndOfFrame() {
    endsSeen++;
    StepAll([](RoutineRun& run) { return run.wait->untilEndOfFrame && run.lastEnd < endsSeen; });
}

void Routines::Reset() {
    for (RoutineRun& run : runs)
        if (run.isUsed && !run.isStepping)
            End(run);
    order.clear();
    started.clear();
}

void Tasks::Begin(std::coroutine_handle<> coroutine, RoutinePromise& promise) {
    RoutineRun& run = Take();
    run.root = run.top = coroutine;
    run.lastFrame = Time::Frame();
    promise.run = &run;
    Enlist(run);
}

Task<> Delay(float realSeconds) { co_await RealSeconds(realSeconds); }
