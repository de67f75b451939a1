/*
 * Starts the online services and gives access to the single remote config, whose keys are
 * registered on demand if a value is read early.
 */
#include "services/CCloudServices.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/services/OnlineCore.h"
#include "services/CAnalytics.h"
#include "services/CRemoteConfig.h"

CRemoteConfig& CCloudServices::remoteConfig() {
    static CRemoteConfig config;
    // A static initializer runs once, so the reset is registered a single time.
    static const bool isRegistered [[maybe_unused]] = (Frame::AddReset([] { config.ForgetFetched(); }), true);
    return config;
}

const CRemoteConfigValue& CCloudServices::Value(ERemoteConfigKeys key) {
    CRemoteConfig& config = remoteConfig();
    // CRemoteConfig::Init is no coroutine itself and adds the keys before it returns, so the
    // second lookup finds the default although the task isn't awaited.
    if (!config.GetValue(key))
        config.Init(); // for a battle that was opened directly
    const CRemoteConfigValue* value = config.GetValue(key);
    Require(value, "Unknown remote value");
    return *value;
}

// The game also starts without these services: it has defaults for all their values.
Task<> CCloudServices::Init() {
    try {
        OnlineStatus status = co_await Service<OnlineCore>().Start();
        IsValid = status == OnlineStatus::Available;
        if (IsValid)
            CAnalytics::Init();
        else
            Log::Error("The cloud services are not available: " + EnumName(status));
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}
