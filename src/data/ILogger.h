#pragma once
#include <string_view>

// Receives the log lines of the code that game and server share.
class ILogger {
public:
    virtual ~ILogger() = default;
    virtual void LogInfo(std::string_view text) = 0;
    virtual void LogWarning(std::string_view text) = 0;
    virtual void LogError(std::string_view text) = 0;
};
