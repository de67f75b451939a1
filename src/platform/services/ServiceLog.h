#pragma once
#include <string>
#include <string_view>
#include <vector>

// What the local services did, a line each, in `events.log` of the data folder. Any thread.
namespace ServiceLog {

void Write(std::string_view service, std::string_view line);
std::vector<std::string> Recent(); // the last lines of this run, oldest first

} // namespace ServiceLog
