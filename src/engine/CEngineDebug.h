/*
 * Declares the engine's error output without pulling in the log's header.
 */
#pragma once
#include <string_view>

class Object;

namespace CEngineDebug {
void LogError(std::string_view message, const Object* context = nullptr);
}
