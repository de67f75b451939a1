#pragma once
#include "services/notifications/CPendingLocalNotifications.h"

// Keeps the reminders between two runs of the game, in "notifications_data.txt".
class CLocalNotificationSerializer {
public:
    static std::string FilePath();
    static void Serialize(const CPendingLocalNotifications::List& notifications);
    static CPendingLocalNotifications::List Deserialize(); // empty when there is no file, or a damaged one
};
