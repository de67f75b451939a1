/*
 * Hands notifications to Android through the Notifications service. The constructor registers the
 * channel that Dispatch names in each notification. Trigger times come in as Unix seconds and
 * leave as local time.
 */
#include "services/notifications/CAndroidNotificationDispatcher.h"
#include "platform/core/Log.h"
#include "platform/services/Notifications.h"
#include "platform/text/Format.h"
#include "services/notifications/CNotificationDataLocal.h"

constexpr const char* channel = "channel_id";
// upper limit for the delay, so that the time can be represented
constexpr int64_t tenYears = 10 * 365 * int64_t{86400};

CAndroidNotificationDispatcher::CAndroidNotificationDispatcher(Color notificationColor)
    : notificationColor(notificationColor) {
    // Must happen before the first Send, as Android does not show a notification whose channel is
    // unknown.
    Service<Notifications>().AddChannel({.id = channel, .name = "Default Channel", .text = "Generic notifications"});
}

bool CAndroidNotificationDispatcher::NotificationsPermitted() const {
    // A request that is still pending counts as not permitted.
    return Service<Notifications>().Permission() == NotificationPermission::Allowed;
}

void CAndroidNotificationDispatcher::Dispatch(const CDetailedNotificationDataLocal& notification, int64_t currentTime,
                                              int) {
    // A trigger one day ahead gives 86400 s; anything beyond 315360000 s is cut to that. Only the
    // upper end is limited, so a past trigger gives a negative delay.
    const std::chrono::seconds delay(std::min(notification.TriggerEpochTime() - currentTime, tenYears));
    Service<Notifications>().Send(notification.Id(),
                                  {.title = notification.Title(),
                                   .text = notification.Body(),
                                   .smallIcon = notification.SmallIconName(),
                                   .largeIcon = notification.LargeIconName(),
                                   .color = notificationColor,
                                   .channel = channel},
                                  Time::ToLocal(Time::UtcNow() + delay)); // daylight saving time may start until then
}

Routine CAndroidNotificationDispatcher::RequestAuthorization() {
    Service<Notifications>().RequestPermission();
    // Checks once per frame until the user has answered. A refusal ends the wait too, so the
    // outcome must be read from NotificationsPermitted.
    while (Service<Notifications>().Permission() == NotificationPermission::Pending)
        co_await NextFrame();
    Log::Info(Format("Notification permission {0}", Service<Notifications>().Permission()));
}

void CAndroidNotificationDispatcher::CancelAllNotifications() { Service<Notifications>().CancelAll(); }
