#pragma once
#include "platform/scene/Routine.h"

class INotificationData;

// A way to send notifications.
class CNotificationProvider {
public:
    virtual ~CNotificationProvider() = default;
    virtual void SetNotification(const INotificationData& data, int triggerInSeconds); // this base only logs it
    virtual bool NotificationsPermissed() const = 0;
    virtual Routine RequestPermission() = 0;
    virtual void OnApplicationFocus(bool hasFocus) = 0;
};
