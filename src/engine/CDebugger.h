#pragma once
#include <string>
#include <string_view>

class Object;

// Error lines that begin with their kind.
namespace CDebugger {
template <class T> class CLogger {
public:
    static std::string GetLog(std::string_view message) { return std::string(T::name) + " | " + std::string(message); }
};

// What must never happen: logged before the exception that ends it.
class Fatal : public CLogger<Fatal> {
public:
    static constexpr std::string_view name = "Fatal";
    static std::string GetFatalLog(std::string_view logType, std::string_view message);
    static void LogError(std::string_view log, const Object* context = nullptr);
};
} // namespace CDebugger
