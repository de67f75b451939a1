#pragma once
#include "platform/scene/Task.h"

class CRemoteConfig;
class CRemoteConfigValue;
enum class ERemoteConfigKeys : int32_t;

// Cloud services: analytics, remote config, crash reports.
class CCloudServices {
public:
    static Task<> Init();
    static void DebugLogInstanceId() {}
    static CRemoteConfig& remoteConfig();
    // A value of the remote config, or its default before the first fetch.
    static const CRemoteConfigValue& Value(ERemoteConfigKeys key);
    static inline bool IsValid = false;
};
