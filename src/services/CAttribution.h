#pragma once
#include "platform/scene/Component.h"
#include "platform/services/Attribution.h"

// Tells the attribution service what became of the players that an advertisement brought. Reports need no root: the
// first ones come before it stands.
class CAttribution final : public Component {
    DESCRIBED(CAttribution)

public:
    void Init(); // the first call counts

    static void SetCustomUserId(std::string_view userId);
    static void SendEvent(std::string_view eventName, const Attribution::Attributes& attributes = {});
    static void LogAdRevenue(double revenue, std::string_view networkName, std::string_view unitId); // any thread
    static void LogIap(const StoreProduct& product);

private:
    bool initialized = false;
};
