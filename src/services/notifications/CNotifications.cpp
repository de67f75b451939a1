/*
 * Passes notifications, permission requests and focus changes on to the registered providers. A
 * notification goes to the one provider of the given type, the other calls concern the whole list.
 */
#include "services/notifications/CNotifications.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include <algorithm>

CNotifications::CNotifications(const Providers& providers) {
    for (const auto& provider : providers)
        AddNotificationProvider(provider);
}

CNotificationProvider* CNotifications::Find(const std::type_info& type) const {
    for (const auto& provider : notificationProviders)
        if (const CNotificationProvider& one = *provider; typeid(one) == type)
            return provider.get();
    return nullptr;
}

void CNotifications::AddNotificationProvider(std::shared_ptr<CNotificationProvider> provider) {
    // The provider is dereferenced here, so it must not be null.
    const CNotificationProvider& one = *provider;
    Require(!Find(typeid(one)), "There must be only one provider of each type");
    notificationProviders.push_back(std::move(provider));
}

void CNotifications::SetNotification(const std::type_info& type, const INotificationData& data, int triggerInSeconds) {
    // Without a matching provider the notification is dropped with a log entry.
    if (CNotificationProvider* provider = Find(type))
        provider->SetNotification(data, triggerInSeconds);
    else
        Log::Error(Format("Provider pro notifikace typu {0} není definovaný", type.name()));
}

bool CNotifications::IsAuthorized() const {
    // True if there are no providers at all.
    return std::ranges::all_of(notificationProviders,
                               [](const auto& provider) { return provider->NotificationsPermissed(); });
}

Routine CNotifications::RequestPermission() {
    // Asks one provider after another. An index stays usable if a provider is added during the
    // wait, whereas an iterator could become invalid.
    for (size_t i = 0; i < notificationProviders.size(); i++)
        if (!notificationProviders[i]->NotificationsPermissed())
            co_await notificationProviders[i]->RequestPermission();
}

void CNotifications::OnApplicationFocus(bool hasFocus) {
    for (const auto& provider : notificationProviders)
        provider->OnApplicationFocus(hasFocus);
}
