#pragma once
#include "data/ILogger.h"
#include "platform/core/Log.h"

// Writes the lines of the link to the game's log. While it does so, every fault in that log, from whatever part of the
// game and whatever thread, also goes to where crashes are collected.
class CCrashReportLogger final : public ILogger {
public:
    static CCrashReportLogger& Instance(); // one for the whole run: install it with CDebug::Init

    void LogInfo(std::string_view text) override { Log::Info(text); }
    void LogWarning(std::string_view text) override { Log::Warning(text); }
    void LogError(std::string_view text) override { Log::Error(text); }

private:
    CCrashReportLogger();
    static void OnLogMessageReceived(const LogLine& line);
    static void SendCrashReport(const LogLine& line);
};
