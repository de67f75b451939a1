#pragma once
#include "platform/services/Service.h"
#include "platform/services/ServiceListener.h"
#include <string_view>

class OfferwallListener : public ServiceListener {
public:
    virtual void OnConnected() = 0;
    virtual void OnFailed(int code, std::string_view text) = 0;
    virtual void OnDismissed(std::string_view name) = 0;
};

// Rewards the player for trying other apps.
class Offerwall : public ExternalService {
public:
    static std::unique_ptr<Offerwall> MakeLocal();

    virtual void Connect(std::string_view key, std::string_view user, OfferwallListener& listener) = 0;
    virtual void Request(std::string_view name) = 0; // loads the offers for this placement
    virtual bool IsReady(std::string_view name) const = 0;
    virtual void Show(std::string_view name) = 0;
};
