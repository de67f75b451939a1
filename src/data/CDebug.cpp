#include "data/CDebug.h"
#include "data/ILogger.h"

std::atomic<ILogger*> CDebug::logger = nullptr;

static std::string WithPlayer(std::string_view text, std::string_view player) {
    if (player.empty())
        return std::string(text);
    return "(" + std::string(player) + ") " + std::string(text);
}

void CDebug::Init(ILogger* pLogger) { logger = pLogger; }

void CDebug::LogInfo(std::string_view pText, std::string_view textPlayerId) {
    if (ILogger* known = logger)
        known->LogInfo(WithPlayer(pText, textPlayerId));
}

void CDebug::LogWarning(std::string_view pText) {
    if (ILogger* known = logger)
        known->LogWarning(pText);
}

void CDebug::LogError(std::string_view pText, std::string_view textPlayerId) {
    if (ILogger* known = logger)
        known->LogError(WithPlayer(pText, textPlayerId));
}
