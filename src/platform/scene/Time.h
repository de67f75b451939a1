#pragma once
#include <chrono>
#include <cstdint>

using TimePoint = std::chrono::system_clock::time_point;

namespace Time {
float Delta(); // in OnPhysicsStep 0.02
float RealDelta();
float SmoothDelta();
float SinceLevelLoad();       // game time; restarts with each scene that is loaded alone
float SinceStart();           // game time
float ForegroundSinceStart(); // real time; stops while the app is in the background
float WallSinceStart();       // real time; also runs in the background and while the machine sleeps
float Scale();
void SetScale(float scale);
int Frame();
int GameFrame(); // doesn't count frames in which the game is paused
constexpr float physicsStep = 0.02f;

TimePoint UtcNow();
TimePoint LocalNow(); // the wall clock of this place, as if it were UTC
TimePoint ToLocal(TimePoint utc);
int64_t Ticks(TimePoint time); // 100 ns since the year 1
TimePoint FromTicks(int64_t ticks);

// Shows 0 while the clocks stand still.
class Stopwatch {
public:
    Stopwatch();
    float Milliseconds() const;
    void Restart();

private:
    int64_t start;
};

// For tests: clocks that stand still until they are told otherwise.
void Freeze(TimePoint utcNow);
void Unfreeze();
} // namespace Time
