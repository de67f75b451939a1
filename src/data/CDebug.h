#pragma once
#include <atomic>
#include <string>
#include <string_view>

class ILogger;

// The log of the code that game and server share. Silent until somebody installs a logger. Any thread.
class CDebug {
public:
    static void Init(ILogger* newLogger);
    static void LogInfo(std::string_view text, std::string_view textPlayerId = {});
    static void LogWarning(std::string_view text);
    static void LogError(std::string_view text, std::string_view textPlayerId = {});

    static std::atomic<ILogger*> logger; // read on any thread: it must outlive them
};
