/*
 * Lets callers choose a provider by its class: the public template turns the class into type
 * information, and the private overload looks it up at run time.
 */
#pragma once
#include "services/notifications/CNotificationProvider.h"
#include <memory>
#include <typeindex>
#include <vector>

// All notification providers, one per type.
class CNotifications {
public:
    using Providers = std::vector<std::shared_ptr<CNotificationProvider>>;
    explicit CNotifications(const Providers& providers = {});
    virtual ~CNotifications() = default;

    // Ownership is shared with the caller.
    void AddNotificationProvider(std::shared_ptr<CNotificationProvider> provider);
    template <class TProvider> void SetNotification(const INotificationData& data, int triggerInSeconds) {
        SetNotification(typeid(TProvider), data, triggerInSeconds);
    }
    bool IsAuthorized() const; // for all providers
    Routine RequestPermission();
    void OnApplicationFocus(bool hasFocus);

private:
    void SetNotification(const std::type_info& provider, const INotificationData& data, int triggerInSeconds);
    CNotificationProvider* Find(const std::type_info& type) const;

    // In order of addition, which is also the order of permission requests and focus calls.
    Providers notificationProviders;
};
