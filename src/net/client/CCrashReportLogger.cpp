#include "net/client/CCrashReportLogger.h"
#include "data/CDebug.h"
#include "platform/core/Threads.h"
#include "platform/services/CrashReports.h"

// Errors logged while reporting must not be reported, or one error would cause endless reports.
static thread_local bool isReporting = false;

CCrashReportLogger::CCrashReportLogger() { Log::Listen(&OnLogMessageReceived); }

CCrashReportLogger& CCrashReportLogger::Instance() {
    // Never destroyed: threads may log until the process ends.
    static CCrashReportLogger& logger = *new CCrashReportLogger();
    return logger;
}

void CCrashReportLogger::OnLogMessageReceived(const LogLine& line) {
    if (line.kind != LogKind::Info && !isReporting && CDebug::logger == &Instance())
        SendCrashReport(line);
}

void CCrashReportLogger::SendCrashReport(const LogLine& line) {
    Threads::Run([text = line.text + "\n" + line.stack] {
        isReporting = true;
        try {
            Service<CrashReports>().Exception(text);
        } catch (...) {
            Log::Exception(std::current_exception());
        }
        isReporting = false;
    });
}
