/*
 * Describes one game server by address, database and sub-type, and derives the host text from the
 * IP.
 */
#pragma once
#include "platform/core/Enum.h"
#include "platform/network/IpAddress.h"
#include <string>

ENUM(EServerDb, int32_t, None = 0, Develop = 1, Master = 2, MasterApproval = 3)
ENUM(EServerSubType, int32_t, Main = 0, Approval = 1)

// Address of a game server.
struct CServerConfig {
    // Leaves the host empty and the port 0, so ToText gives ":0".
    CServerConfig() = default;
    CServerConfig(const IpAddress& ip, int port, EServerDb db, EServerSubType subType)
        : ip(ip), host(ip.Text()), port(port), serverDb(db), subType(subType) {}

    std::string ToText() const { return host + ":" + std::to_string(port); }

    // The constructor copies it into `host` once: whoever changes it later must set `host` too.
    IpAddress ip;
    std::string host; // ip as text
    int port = 0;
    EServerDb serverDb = EServerDb::None;
    EServerSubType subType = EServerSubType::Main;
};
