/*
 * Holds connection settings that are fixed at construction, and a server configuration that can be
 * replaced later and is therefore guarded by a mutex.
 */
#include "net/wire/CBuildSettings.h"
#include "platform/text/Format.h"

CBuildSettings::CBuildSettings(bool doCrypt, bool debugMode, EServerType serverType, bool isLocal)
    : DoCrypt(doCrypt), DebugMode(debugMode), IsLocal(isLocal), ServerType(serverType) {}

void CBuildSettings::SetServersConfig(CServerConfig config) {
    std::lock_guard lock(mutex);
    serverCfg = std::move(config);
}

// Returns a copy, which a later SetServersConfig doesn't change.
CServerConfig CBuildSettings::ServerCfg() const {
    std::lock_guard lock(mutex);
    return serverCfg;
}

// ServerCfg takes the lock, so the caller must not hold the mutex.
std::string CBuildSettings::ToText() const {
    return Format("DoCrypt: {0}, DebugMode: {1}, TestBan: {2}, IsLocal: {3}, DebugDelayInMs: {4}, ServerType: {5}, "
                  "ServerCfg: {6}",
                  DoCrypt, DebugMode, TestBan, IsLocal, DebugDelayInMs, ServerType, ServerCfg());
}
