#pragma once
#include <string>
#include <string_view>
#include <vector>

// Logs the actions of local services to `events.log` in the data folder. Callable from any thread.
namespace ServiceLog {

void Write(std::string_view service, std::string_view line);
std::string Now();                 // the local time that precedes each line in the file
std::vector<std::string> Recent(); // the latest lines of this run, the oldest first

} // namespace ServiceLog
