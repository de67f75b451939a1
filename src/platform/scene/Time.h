#pragma once
#include <chrono>
#include <cstdint>

using TimePoint = std::chrono::system_clock::time_point;

// Clocks of the current frame, in seconds. Game time runs with Scale(); a paused game has scale 0.
namespace Time {
float Delta();                 // game time since the previous frame; 0.02 during OnPhysicsStep
float RealDelta();             // real time since the previous frame
float SmoothDelta();           // Delta, averaged over the last frames
float SinceLevelLoad();        // game time; restarts when a scene replaces the others
double SinceStart();           // game time
double ForegroundSinceStart(); // real time; stops while the app is in the background
double WallSinceStart();       // real time; also runs in the background and while the machine sleeps
float Scale();
void SetScale(float scale);
int Frame();     // number of the frame
int GameFrame(); // doesn't count frames in which the game is paused
constexpr float physicsStep = 0.02f;

TimePoint UtcNow();
TimePoint LocalNow(); // the local time of day, stored as if it were UTC
TimePoint ToLocal(TimePoint utc);
int64_t Ticks(TimePoint time); // units of 100 ns since the year 1
TimePoint FromTicks(int64_t ticks);

// Measures real time; always 0 while the time is frozen.
class Stopwatch {
public:
    Stopwatch();
    float Milliseconds() const;
    void Restart();

private:
    int64_t start;
};

// Stops the clocks at this time, for tests and for frames of a fixed length.
void Freeze(TimePoint utcNow);
void Unfreeze();
} // namespace Time
