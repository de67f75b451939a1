#include "net/wire/CBuildSettings.h"
#include "platform/text/Format.h"

CBuildSettings::CBuildSettings(bool pDoCrypt, bool pDebugMode, EServerType pServerType, bool pIsLocal)
    : DoCrypt(pDoCrypt), DebugMode(pDebugMode), IsLocal(pIsLocal), ServerType(pServerType) {}

void CBuildSettings::SetServersConfig(CServerConfig pConfig) {
    std::lock_guard lock(mutex);
    serverCfg = std::move(pConfig);
}

CServerConfig CBuildSettings::ServerCfg() const {
    std::lock_guard lock(mutex);
    return serverCfg;
}

std::string CBuildSettings::ToText() const {
    return Format("DoCrypt: {0}, DebugMode: {1}, TestBan: {2}, IsLocal: {3}, DebugDelayInMs: {4}, ServerType: {5}, "
                  "ServerCfg: {6}",
                  DoCrypt, DebugMode, TestBan, IsLocal, DebugDelayInMs, ServerType, ServerCfg());
}
