#pragma once
#include "services/notifications/CNotificationProvider.h"
#include "services/notifications/CPendingLocalNotifications.h"
#include "services/notifications/ILocalNotificationDispatcher.h"
#include <memory>

// Notifications shown by the phone itself. They are kept here, and given to the phone only while the game is in the
// background.
class CNotificationProviderLocal final : public CNotificationProvider {
public:
    CNotificationProviderLocal(float red, float green, float blue, float alpha);

    void SetNotification(const INotificationData& data, int triggerInSeconds) override;
    bool NotificationsPermissed() const override { return dispatcher->NotificationsPermitted(); }
    Routine RequestPermission() override { return dispatcher->RequestAuthorization(); }
    void OnApplicationFocus(bool hasFocus) override;

private:
    static int64_t CurrentEpochTime();
    void RescheduleAll();

    CPendingLocalNotifications pendingNotifications;
    std::unique_ptr<ILocalNotificationDispatcher> dispatcher;
};
