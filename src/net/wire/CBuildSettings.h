#pragma once
#include "net/wire/CServerConfig.h"
#include "net/wire/EServerType.h"
#include <mutex>

// How this build talks to its game server. Any thread.
class CBuildSettings {
public:
    CBuildSettings(bool doCrypt, bool debugMode, EServerType serverType, bool isLocal);

    void SetServersConfig(CServerConfig config); // before the first request, and when the server moves
    CServerConfig ServerCfg() const;
    std::string ToText() const; // for logs

    const bool DoCrypt;
    const bool DebugMode; // logs what goes over the wire
    const bool TestBan = true;
    const bool IsLocal;
    const int DebugDelayInMs = 0;
    const EServerType ServerType;

private:
    mutable std::mutex mutex;
    CServerConfig serverCfg;
};
