/*
 * Keeps the pending list in time order by inserting at the right place, so it is never sorted as a
 * whole.
 */
#include "services/notifications/CPendingLocalNotifications.h"
#include <algorithm>

using Notification = CDetailedNotificationDataLocal;

void CPendingLocalNotifications::Add(Notification notification) {
    // Erase before searching: an erase would invalidate the position found below.
    std::erase_if(notifications, [&](const Notification& other) { return other.Id() == notification.Id(); });
    // Equal times keep their order of arrival: a new 20 added to 10, 20, 30 goes between 20 and
    // 30.
    auto later =
        std::ranges::upper_bound(notifications, notification.TriggerEpochTime(), {}, &Notification::TriggerEpochTime);
    notifications.insert(later, std::move(notification));
}

void CPendingLocalNotifications::ClearInvalidNotifications(int64_t currentTime) {
    std::erase_if(notifications, [=](const Notification& one) { return one.TriggerEpochTime() < currentTime; });
}
