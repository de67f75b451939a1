#pragma once
#include "net/wire/CServerConfig.h"
#include "net/wire/EServerType.h"
#include <mutex>

// How this build connects to its game server. Thread-safe.
class CBuildSettings {
public:
    CBuildSettings(bool doCrypt, bool debugMode, EServerType serverType, bool isLocal);

    void SetServersConfig(CServerConfig config); // before the first request, and when the address changes
    CServerConfig ServerCfg() const;
    std::string ToText() const; // for logs

    const bool DoCrypt;
    const bool DebugMode; // logs all messages
    const bool TestBan = true;
    const bool IsLocal;
    const int DebugDelayInMs = 0;
    const EServerType ServerType;

private:
    mutable std::mutex mutex;
    CServerConfig serverCfg;
};
