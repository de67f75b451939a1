#pragma once
#include "services/notifications/CNotificationDataLocal.h"
#include <vector>

// The reminders to come, the next one first, and one of each id.
class CPendingLocalNotifications {
public:
    using List = std::vector<CDetailedNotificationDataLocal>;

    void Add(CDetailedNotificationDataLocal notification);
    void ClearInvalidNotifications(int64_t currentTime); // what should have come before
    const List& GetNotifications() const { return notifications; }

private:
    List notifications;
};
