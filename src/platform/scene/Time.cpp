/*
 * Keeps the clocks of the current frame in one shared record, which Clock advances and Time reads.
 * Begin adds a frame's real time, and its scaled part to the game time and to the physics backlog;
 * TakePhysicsSteps then takes whole steps out of that backlog. Between BeginPhysicsStep and
 * EndPhysicsStep, Delta reports the fixed step instead of the frame's. Calendar time and
 * stopwatches read the system clocks, unless Freeze has stopped them.
 */
#include "platform/scene/Time.h"
#include "platform/scene/World.h"
#include <atomic>
#include <ctime>

namespace {
struct {
    float delta = 0, realDelta = 0, smoothDelta = 0, scale = 1;
    double game = 0, real = 0, levelStart = 0;
    double skipped = 0; // real time without frames
    double physics = 0; // game time that physics steps haven't covered yet
    int frame = 0, gameFrame = 0;
    bool inPhysics = false;
} now;

// The earliest time point means "not frozen", so one atomic holds both the flag and the time.
constexpr TimePoint running = TimePoint::min();
std::atomic<TimePoint> frozen = running; // the time may be read on any thread

int64_t Nanoseconds() { return std::chrono::steady_clock::now().time_since_epoch().count(); }
constexpr int64_t ticksAtEpoch = 621355968000000000; // ticks from the year 1 to 1970
using Ticking = std::chrono::duration<int64_t, std::ratio<1, 10000000>>;
} // namespace

namespace Clock {
void Begin(float realSeconds) {
    now.frame++;
    now.realDelta = realSeconds;
    now.delta = realSeconds * now.scale;
    now.gameFrame += now.delta > 0;
    // The first frame has nothing to average. Later ones move a fifth of the way: from 0.02, a
    // delta of 0.04 gives 0.024.
    now.smoothDelta = now.frame == 1 ? now.delta : now.smoothDelta + (now.delta - now.smoothDelta) * 0.2f;
    now.real += static_cast<double>(now.realDelta);
    now.game += static_cast<double>(now.delta);
    now.physics += static_cast<double>(now.delta);
}
void Skip(float realSeconds) { now.skipped += static_cast<double>(realSeconds); }
int TakePhysicsSteps() {
    // A backlog of 0.05 gives 2 steps and leaves 0.01. The small addition counts a step that
    // rounding left just short; the remainder may then be slightly negative, hence the max below.
    int steps = static_cast<int>((now.physics + 1e-6) / 0.02);
    now.physics = std::max(0.0, now.physics - steps * 0.02);
    return steps;
}
void BeginPhysicsStep() { now.inPhysics = true; }
void EndPhysicsStep() { now.inPhysics = false; }
void RestartLevel() { now.levelStart = now.game; }
void Reset() { now = {}; }
} // namespace Clock

namespace Time {
float Delta() { return now.inPhysics ? physicsStep : now.delta; }
float RealDelta() { return now.realDelta; }
float SmoothDelta() { return now.smoothDelta; }
float SinceLevelLoad() { return static_cast<float>(now.game - now.levelStart); }
double SinceStart() { return now.game; }
double ForegroundSinceStart() { return now.real; }
double WallSinceStart() { return now.real + now.skipped; }
float Scale() { return now.scale; }
void SetScale(float scale) { now.scale = std::max(0.0f, scale); }
int Frame() { return now.frame; }
int GameFrame() { return now.gameFrame; }

TimePoint UtcNow() {
    // Read once, so that the comparison and the result agree even if another thread unfreezes in
    // between.
    const TimePoint stopped = frozen;
    return stopped == running ? std::chrono::system_clock::now() : stopped;
}
TimePoint LocalNow() { return ToLocal(UtcNow()); }
TimePoint ToLocal(TimePoint utc) {
    std::time_t seconds = std::chrono::system_clock::to_time_t(utc);
    std::tm local{};
    localtime_r(&seconds, &local);
    // The offset is the one valid at that moment, including daylight saving: 3600 for an hour east
    // of UTC.
    return utc + std::chrono::seconds(local.tm_gmtoff);
}
int64_t Ticks(TimePoint time) {
    return std::chrono::duration_cast<Ticking>(time.time_since_epoch()).count() + ticksAtEpoch;
}
TimePoint FromTicks(int64_t ticks) {
    return TimePoint(std::chrono::duration_cast<TimePoint::duration>(Ticking(ticks - ticksAtEpoch)));
}

Stopwatch::Stopwatch() : start(Nanoseconds()) {}
void Stopwatch::Restart() { start = Nanoseconds(); }
float Stopwatch::Milliseconds() const {
    return frozen.load() == running ? static_cast<float>(Nanoseconds() - start) * 1e-6f : 0;
}

void Freeze(TimePoint utcNow) { frozen = utcNow; }
void Unfreeze() { frozen = running; }
} // namespace Time
