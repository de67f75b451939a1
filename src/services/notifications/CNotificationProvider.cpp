/*
 * Logs a requested notification with its delay and due time, and schedules nothing. An override
 * that wants this log has to call it.
 */
#include "services/notifications/CNotificationProvider.h"
#include "engine/CConfigOrwyn.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "services/notifications/INotificationData.h"

void CNotificationProvider::SetNotification(const INotificationData& data, int triggerInSeconds) {
    const CConfigOrwyn* config = CConfigOrwyn::Instance();
    // Without a config, or with logs disabled, the request passes silently and no text is built.
    if (!config || !config->EnableLogs)
        return;
    const TimePoint due = Time::LocalNow() + std::chrono::seconds(triggerInSeconds);
    Log::Info(Format("Set Notification in {0} int time {1} data {2}", triggerInSeconds,
                     std::chrono::duration_cast<std::chrono::seconds>(due.time_since_epoch()).count(),
                     data.ToString()));
}
