#pragma once
#include "platform/core/Enum.h"
#include <string>

ENUM(NetErrorKind, int32_t, None, TimedOut, Reset, WouldBlock, NetworkDown, NotConnected, ShutDown, Other)

// An error of a connection.
struct NetError {
    NetErrorKind kind = NetErrorKind::None;
    int code = 0; // the system's error code
    std::string text;

    explicit operator bool() const { return kind != NetErrorKind::None; }
};
