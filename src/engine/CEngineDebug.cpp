/*
 * Passes engine errors on to the common log, message and context unchanged.
 */
#include "engine/CEngineDebug.h"
#include "platform/core/Log.h"

void CEngineDebug::LogError(std::string_view message, const Object* context) { Log::Error(message, context); }
