#pragma once
#include "platform/scene/Routine.h"
#include <cstdint>

class CDetailedNotificationDataLocal;

// Passes notifications to the phone, which shows them while the game is in the background.
class ILocalNotificationDispatcher {
public:
    virtual ~ILocalNotificationDispatcher() = default;
    virtual bool NotificationsPermitted() const = 0;
    virtual void Dispatch(const CDetailedNotificationDataLocal& notification, int64_t currentTime, int orderId) = 0;
    virtual void OnApplicationFocus(bool hasFocus) = 0;
    virtual Routine RequestAuthorization() = 0;
    virtual void CancelAllNotifications() = 0;
};
