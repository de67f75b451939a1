#pragma once
#include "platform/scene/Task.h"

class CRemoteConfig;
class CRemoteConfigValue;
enum class ERemoteConfigKeys : int32_t;

// The cloud behind the game: counting, tuned values, crash reports.
class CCloudServices {
public:
    static Task<> Init();
    static void DebugLogInstanceId() {}
    static CRemoteConfig& remoteConfig();
    // A tuned value that the game registers; its default before anything was fetched.
    static const CRemoteConfigValue& Value(ERemoteConfigKeys key);
    static inline bool IsValid = false;
};
