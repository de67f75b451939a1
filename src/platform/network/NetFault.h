#pragma once
#include "platform/core/Enum.h"
#include <string>

ENUM(NetFaultKind, int32_t, None, TimedOut, Reset, WouldBlock, NetworkDown, NotConnected, ShutDown, Other)

// An error of a connection.
struct NetFault {
    NetFaultKind kind = NetFaultKind::None;
    int code = 0; // the system's error code
    std::string text;

    explicit operator bool() const { return kind != NetFaultKind::None; }
};
