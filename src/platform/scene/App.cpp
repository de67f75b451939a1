#include "platform/scene/App.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/World.h"
#include <array>
#include <chrono>
#include <ctime>
#include <thread>

namespace {
using Steps = std::vector<std::function<void()>>;
std::array<Steps, static_cast<size_t>(Phase::End) + 1>& AllSteps() {
    static std::array<Steps, static_cast<size_t>(Phase::End) + 1> steps;
    return steps;
}
Steps& AllResets() {
    static Steps resets;
    return resets;
}

void RunPhase(Phase phase) {
    Steps& steps = AllSteps()[static_cast<size_t>(phase)];
    for (size_t i = 0; i < steps.size(); i++) {
        try {
            steps[i]();
        } catch (...) {
            Log::Exception(std::current_exception());
        }
    }
}

struct {
    bool quitting = false;
    bool paused = false;
    bool covered = false;
    bool focused = true;
    int frameRate = 60;
    bool isLimited = false; // the frame rate is lower than the screen's refresh rate
} app;
} // namespace

void Frame::Add(Phase phase, std::function<void()> step) {
    AllSteps()[static_cast<size_t>(phase)].push_back(std::move(step));
}
void Frame::AddReset(std::function<void()> forget) { AllResets().push_back(std::move(forget)); }

namespace App {
void Show() {
    World::RunHook(Hook::LateUpdate);
    RunPhase(Phase::Layout);
    RunPhase(Phase::Draw);
}

void Step(float seconds) {
    Clock::Begin(seconds);
    RunPhase(Phase::Device);
    RunPhase(Phase::Input);

    for (int steps = Clock::TakePhysicsSteps(); steps > 0; steps--) {
        Clock::BeginPhysicsStep();
        World::RunHook(Hook::PhysicsStep);
        RunPhase(Phase::PhysicsStep);
        Clock::EndPhysicsStep();
    }

    World::RunStarts();
    World::RunHook(Hook::Update);
    RunPhase(Phase::Tweens);
    Routines::Step();
    RunPhase(Phase::Crowds);
    RunPhase(Phase::Animation);
    Show();

    Routines::EndOfFrame();
    RunPhase(Phase::End);
    while (World::HasDestroyed())
        World::DeleteDestroyed();
    Threads::RunMainThreadWork();
    World::RunSceneLoads();
}

// In seconds. Unlike steady_clock, it also runs while the machine sleeps.
static double SinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

void Run(float everyFrame) {
    using namespace std::chrono;
    constexpr float longest = 0.25f;       // longest game time of one frame, in seconds
    const bool isStepped = everyFrame > 0; // fixed frames: a busy machine must not change the result
    double last = SinceBoot();
    steady_clock::time_point next = steady_clock::now(); // earliest begin of the next frame
    Threads::SetLockstep(isStepped);
    while (!app.quitting) {
        const auto now = steady_clock::now();
        const double begun = SinceBoot();
        const float seconds = isStepped ? everyFrame : static_cast<float>(begun - last);
        last = begun;
        if (app.paused) { // no frames, but the device must notice when the window returns
            Clock::Skip(seconds);
            RunPhase(Phase::Device);
            std::this_thread::sleep_for(milliseconds(20));
            continue;
        }
        if (isStepped) {
            Threads::WaitUntilIdle(); // so that their results always arrive in the next frame
            Time::Freeze(Time::UtcNow() + duration_cast<TimePoint::duration>(duration<float>(everyFrame)));
        }
        const float shown = isStepped ? seconds : std::min(seconds, longest);
        Clock::Skip(seconds - shown);
        Step(shown);
        if (app.frameRate > 0 && !isStepped) { // fixed frames run as fast as possible
            const auto length = duration_cast<steady_clock::duration>(duration<double>(1.0 / app.frameRate));
            // Drawing waits for the screen, whose refresh rate is never exactly the same. So sleep a bit less, unless
            // the screen could show more frames: then they would last one refresh too few now and then.
            next = std::max(app.isLimited ? next + length : now + length * 9 / 10, steady_clock::now());
            std::this_thread::sleep_until(next);
        }
    }
    Threads::SetLockstep(false);
    SetPaused(true);              // runs everything that reacts to the player leaving
    Threads::RunMainThreadWork(); // saves the preferences, since no further frame will
    World::NotifyAll(Hook::Quit, true);
    World::Reset();
    Threads::WaitForOrderedWork(); // OnQuit and OnDestroy may save something, too
}

void Quit() { app.quitting = true; }
bool IsQuitting() { return app.quitting; }
void SetFrameRate(int framesPerSecond, bool isLimited) {
    app.frameRate = framesPerSecond;
    app.isLimited = isLimited;
}
int FrameRate() { return app.frameRate; }

Listeners<>& MemoryLow() {
    static Listeners<> listeners;
    return listeners;
}

// The app is away if it is paused or covered; components are told when this changes.
static void SetAway(bool& reason, bool state) {
    const bool wasAway = app.paused || app.covered;
    reason = state;
    if (const bool isAway = app.paused || app.covered; isAway != wasAway) {
        World::NotifyAll(Hook::Pause, isAway);
        Threads::WaitForOrderedWork(); // the phone may kill an app in the background
    }
}
void SetPaused(bool paused) { SetAway(app.paused, paused); }
void SetCovered(bool covered) { SetAway(app.covered, covered); }
void SetFocus(bool focused) {
    if (std::exchange(app.focused, focused) != focused)
        World::NotifyAll(Hook::Focus, focused);
}

void Reset() {
    World::Reset();
    for (auto& forget : AllResets())
        forget();
    Threads::WaitUntilIdle();
    Threads::RunMainThreadWork();
    while (World::HasDestroyed())
        World::DeleteDestroyed();
    Clock::Reset();
    app = {};
}
} // namespace App
