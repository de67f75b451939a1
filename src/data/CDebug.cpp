/*
 * Passes messages on to the installed logger and drops them while there is none.
 */
#include "data/CDebug.h"
#include "data/ILogger.h"

std::atomic<ILogger*> CDebug::logger = nullptr;

// Puts the player in front: "saved" and "42" give "(42) saved". Without a player the text stays as
// it is.
static std::string WithPlayer(std::string_view text, std::string_view player) {
    if (player.empty())
        return std::string(text);
    return "(" + std::string(player) + ") " + std::string(text);
}

void CDebug::Init(ILogger* newLogger) { logger = newLogger; }

void CDebug::LogInfo(std::string_view text, std::string_view textPlayerId) {
    // Read the pointer once: with a second read, another thread could set it to null between the
    // test and the call.
    if (ILogger* known = logger)
        known->LogInfo(WithPlayer(text, textPlayerId));
}

void CDebug::LogWarning(std::string_view text) {
    if (ILogger* known = logger)
        known->LogWarning(text);
}

void CDebug::LogError(std::string_view text, std::string_view textPlayerId) {
    if (ILogger* known = logger)
        known->LogError(WithPlayer(text, textPlayerId));
}
