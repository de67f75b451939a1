#pragma once
#include <string>

// Reports a crash of this program: prints a message and the functions that led to it, and adds them to a file.
namespace Crash {
// Call it on the main thread, whose stack overflows are reported, too.
void ReportTo(std::string file, std::string message);
} // namespace Crash
