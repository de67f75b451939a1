// Lines for people: to the console, and to whoever listens. Any thread.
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

// From now on the console shows faults alone, as befits a player's. Listeners hear everything.
void ShowFaultsOnly();

// Called on the thread that logged. What a listener logs itself is written, but not handed on.
void Listen(std::function<void(const LogLine&)> listener);
} // namespace Log
