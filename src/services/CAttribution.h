#pragma once
#include "platform/scene/Component.h"
#include "platform/services/Attribution.h"

// Reports what the player does to the attribution service, which knows the advertisement that led to the game. Works
// without the game's root, since the first reports are sent before it exists.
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
