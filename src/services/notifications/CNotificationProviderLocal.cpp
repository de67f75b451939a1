/*
 * Keeps the pending notifications and gives them to the dispatcher when the game loses focus, then
 * saves them. Gaining focus withdraws them from the phone but keeps the list. The constructor
 * restores the list saved earlier.
 */
#include "services/notifications/CNotificationProviderLocal.h"
#include "platform/scene/Time.h"
#include "services/notifications/CAndroidNotificationDispatcher.h"
#include "services/notifications/CLocalNotificationSerializer.h"

CNotificationProviderLocal::CNotificationProviderLocal(float red, float green, float blue, float alpha)
    : dispatcher(std::make_unique<CAndroidNotificationDispatcher>(Color{red, green, blue, alpha})) {
    for (CDetailedNotificationDataLocal& saved : CLocalNotificationSerializer::Deserialize())
        pendingNotifications.Add(std::move(saved));
}

int64_t CNotificationProviderLocal::CurrentEpochTime() {
    return std::chrono::duration_cast<std::chrono::seconds>(Time::UtcNow().time_since_epoch()).count();
}

void CNotificationProviderLocal::SetNotification(const INotificationData& data, int triggerInSeconds) {
    CNotificationProvider::SetNotification(data, triggerInSeconds);
    // The delay becomes an absolute time, so rescheduling does not postpone it: 600 s set at 1000
    // stays due at 1600.
    pendingNotifications.Add({data, CurrentEpochTime() + triggerInSeconds});
}

void CNotificationProviderLocal::OnApplicationFocus(bool hasFocus) {
    dispatcher->OnApplicationFocus(hasFocus);
    if (hasFocus)
        return dispatcher->CancelAllNotifications();
    // Runs before the saving, so the file gets the list without the entries cleared here.
    RescheduleAll();
    CLocalNotificationSerializer::Serialize(pendingNotifications.GetNotifications());
}

void CNotificationProviderLocal::RescheduleAll() {
    // Removes what was sent earlier, so no entry is left twice or after its removal from the list.
    dispatcher->CancelAllNotifications();
    const int64_t now = CurrentEpochTime();
    pendingNotifications.ClearInvalidNotifications(now);
    // Tested after the clearing, so the list is tidied even without permission.
    if (!dispatcher->NotificationsPermitted())
        return;
    int orderId = 0;
    for (const CDetailedNotificationDataLocal& notification : pendingNotifications.GetNotifications())
        dispatcher->Dispatch(notification, now, ++orderId);
}
