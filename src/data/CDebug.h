#pragma once
#include <atomic>
#include <string>
#include <string_view>

class ILogger;

// The log of the code that game and server share. Writes nothing until a logger is installed. Thread-safe.
class CDebug {
public:
    static void Init(ILogger* newLogger);
    static void LogInfo(std::string_view text, std::string_view textPlayerId = {});
    static void LogWarning(std::string_view text);
    static void LogError(std::string_view text, std::string_view textPlayerId = {});

    static std::atomic<ILogger*> logger; // must outlive all threads that use it
};
