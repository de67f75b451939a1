#pragma once
#include "services/notifications/CNotificationDataLocal.h"
#include <vector>

// Pending notifications, ordered by time, with unique ids.
class CPendingLocalNotifications {
public:
    using List = std::vector<CDetailedNotificationDataLocal>;

    void Add(CDetailedNotificationDataLocal notification);
    void ClearInvalidNotifications(int64_t currentTime); // removes those whose time has passed
    const List& GetNotifications() const { return notifications; }

private:
    List notifications;
};
