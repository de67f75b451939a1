/*
 * Logs the seconds since the first recorded point and since the previous one; points recorded
 * while logging is off leave no trace.
 */
#include "app/CInfoLoadingTime.h"
#include "app/config/CConfigDebug.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include <optional>

static std::optional<TimePoint> startTime; // time of the first point
static double lastValue = 0;               // seconds from the first to the latest point

void CInfoLoadingTime::RecordPoint(std::string_view name) {
    if (!CConfigDebug::Switches().enableLog)
        return;
    const TimePoint now = Time::LocalNow();
    if (!startTime)
        startTime = now;
    const double elapsed = std::chrono::duration<double>(now - *startTime).count();
    // Points at 0, 1.5 and 4 seconds log differences of 0, 1.5 and 2.5.
    Log::Info(Format("InfoLoadingTime > {0}, time {1:0.000}, diff: {2:0.000}", name, elapsed, elapsed - lastValue));
    lastValue = elapsed;
}
