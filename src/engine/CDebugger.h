#pragma once
#include <string>
#include <string_view>

class Object;

// Errors that start with their type in the log.
namespace CDebugger {
template <class T> class CLogger {
public:
    static std::string GetLog(std::string_view message) { return std::string(T::name) + " | " + std::string(message); }
};

// For errors that must never happen: logged before the exception is thrown.
class Fatal : public CLogger<Fatal> {
public:
    static constexpr std::string_view name = "Fatal";
    static std::string GetFatalLog(std::string_view logType, std::string_view message);
    static void LogError(std::string_view log, const Object* context = nullptr);
};
} // namespace CDebugger
