/*
 * Android's implementation of the dispatcher, which stores nothing but the colour given to each
 * notification.
 */
#pragma once
#include "platform/maths/Maths.h"
#include "services/notifications/ILocalNotificationDispatcher.h"

class CAndroidNotificationDispatcher final : public ILocalNotificationDispatcher {
public:
    explicit CAndroidNotificationDispatcher(Color notificationColor);

    bool NotificationsPermitted() const override;
    void Dispatch(const CDetailedNotificationDataLocal& notification, int64_t currentTime, int orderId) override;
    /* Nothing to do here, since CNotificationProviderLocal cancels and reschedules on a focus
       change. */
    void OnApplicationFocus(bool) override {}
    Routine RequestAuthorization() override;
    void CancelAllNotifications() override;

private:
    Color notificationColor;
};
