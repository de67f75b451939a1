// Logs to the console and to listeners. Callable from any thread.
#pragma once
#include "platform/core/Enum.h"
#include <exception>
#include <functional>
#include <string>
#include <string_view>

class Object;

ENUM(LogKind, int32_t, Info, Warning, Error, Assertion, Exception)

struct LogLine {
    std::string text;
    std::string stack;
    LogKind kind;
};

namespace Log {
void Info(std::string_view text, const Object* about = nullptr);
void Warning(std::string_view text, const Object* about = nullptr);
void Error(std::string_view text, const Object* about = nullptr);
void Exception(const std::exception& exception, const Object* about = nullptr);
void Exception(std::exception_ptr exception, const Object* about = nullptr);

// From now on the console shows errors only. Listeners still get everything.
void ShowErrorsOnly();

// Called on the thread that logged. Lines that a listener logs itself go to the console only.
void Listen(std::function<void(const LogLine&)> listener);
} // namespace Log
