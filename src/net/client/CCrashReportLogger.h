#pragma once
#include "data/ILogger.h"
#include "platform/core/Log.h"

// Writes the network's log lines to the game's log. While it is installed, every warning and error in that log, from
// any part of the game and any thread, is also sent as a crash report.
class CCrashReportLogger final : public ILogger {
public:
    static CCrashReportLogger& Instance(); // install it with CDebug::Init

    void LogInfo(std::string_view text) override { Log::Info(text); }
    void LogWarning(std::string_view text) override { Log::Warning(text); }
    void LogError(std::string_view text) override { Log::Error(text); }

private:
    CCrashReportLogger();
    static void OnLogMessageReceived(const LogLine& line);
    static void SendCrashReport(const LogLine& line);
};
