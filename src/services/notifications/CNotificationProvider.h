#pragma once
#include "platform/scene/Routine.h"

class INotificationData;

// Somebody who can remind the player.
class CNotificationProvider {
public:
    virtual ~CNotificationProvider() = default;
    virtual void SetNotification(const INotificationData& data, int triggerInSeconds); // only notes it in the log
    virtual bool NotificationsPermissed() const = 0;
    virtual Routine RequestPermission() = 0;
    virtual void OnApplicationFocus(bool hasFocus) = 0;
};
