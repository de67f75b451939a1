#pragma once
#include <chrono>

// The server counts time in seconds since 1970.
class CServerData {
public:
    static constexpr std::chrono::sys_seconds EpochTime{};
    static constexpr std::chrono::sys_seconds GetTime(int64_t secs) { return EpochTime + std::chrono::seconds(secs); }
};
