#pragma once
#include "services/notifications/CPendingLocalNotifications.h"

// Stores pending notifications in "notifications_data.txt".
class CLocalNotificationSerializer {
public:
    static std::string FilePath();
    static void Serialize(const CPendingLocalNotifications::List& notifications);
    static CPendingLocalNotifications::List Deserialize(); // empty if the file is missing or damaged
};
