#pragma once
#include "platform/scene/Component.h"
#include "platform/services/Attribution.h"

// Reports to the attribution service what players do who came through an advertisement. Reports work without the game's
// root, since the first ones are sent before it exists.
class CAttribution final : public Component {
    DESCRIBED(CAttribution)

public:
    void Init(); // later calls do nothing

    static void SetCustomUserId(std::string_view userId);
    static void SendEvent(std::string_view eventName, const Attribution::Attributes& attributes = {});
    static void LogAdRevenue(double revenue, std::string_view networkName, std::string_view unitId); // thread-safe
    static void LogIap(const StoreProduct& product);

private:
    bool initialized = false;
};
