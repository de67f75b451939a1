/*
 * Puts the log type and the logger's name before a message: "No data" is logged as "Error | Fatal
 * | No data".
 */
#include "engine/CDebugger.h"
#include "platform/core/Log.h"

std::string CDebugger::Fatal::GetFatalLog(std::string_view logType, std::string_view message) {
    return std::string(logType) + " | " + GetLog(message);
}

void CDebugger::Fatal::LogError(std::string_view log, const Object* context) {
    Log::Error(GetFatalLog("Error", log), context);
}
