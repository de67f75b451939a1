/*
 * Takes the place of the global logger and puts the previous one back at the end, so nested
 * instances must end in reverse order.
 */
#pragma once
#include "data/CDebug.h"
#include "data/ILogger.h"
#include <string>
#include <vector>

// Records the errors logged by the shared code during its lifetime.
class LoggedErrors final : public ILogger {
public:
    LoggedErrors() : before(CDebug::logger) { CDebug::Init(this); }
    ~LoggedErrors() override { CDebug::Init(before); }
    void LogInfo(std::string_view) override {}
    void LogWarning(std::string_view) override {}
    void LogError(std::string_view text) override { lines.emplace_back(text); }

    // Also empties the list, so the next call returns just newer errors.
    std::vector<std::string> Take() { return std::exchange(lines, {}); }

private:
    ILogger* before;
    std::vector<std::string> lines;
};
