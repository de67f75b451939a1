#pragma once
#include <string_view>

// Where the shared code of game and server sends its lines.
class ILogger {
public:
    virtual ~ILogger() = default;
    virtual void LogInfo(std::string_view text) = 0;
    virtual void LogWarning(std::string_view text) = 0;
    virtual void LogError(std::string_view text) = 0;
};
