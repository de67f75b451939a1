#pragma once
#include <exception>
#include <initializer_list>
#include <string>

// The functions that led to an error, one per line, the innermost first.
namespace Stack {
std::string Here();
std::string Addresses(); // the same without names, which take memory and time once
// From where the exception was thrown, on any thread; from here if it never was.
std::string Of(const std::exception& exception);
// For signal handlers: writes the names to open files without allocating memory, so `c++filt` must translate them.
void WriteTo(std::initializer_list<int> files);
} // namespace Stack
