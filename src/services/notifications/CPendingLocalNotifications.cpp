#include "services/notifications/CPendingLocalNotifications.h"
#include <algorithm>

using Reminder = CDetailedNotificationDataLocal;

void CPendingLocalNotifications::Add(Reminder notification) {
    std::erase_if(notifications, [&](const Reminder& other) { return other.Id() == notification.Id(); });
    auto later =
        std::ranges::upper_bound(notifications, notification.TriggerEpochTime(), {}, &Reminder::TriggerEpochTime);
    notifications.insert(later, std::move(notification));
}

void CPendingLocalNotifications::ClearInvalidNotifications(int64_t currentTime) {
    std::erase_if(notifications, [=](const Reminder& one) { return one.TriggerEpochTime() < currentTime; });
}
