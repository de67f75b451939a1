#pragma once
#include "platform/core/Describe.h"
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A signed-in game.
struct CSession {
    DESCRIBED(CSession)
    std::string hash; // of the token that the game sends with each request
    int64_t lastUse = 0;
};

// The signed-in games of an account. They are stored with it, so that a restart of the server doesn't end them.
class CSessions {
    DESCRIBED(CSessions)

public:
    std::string Open(int64_t account, int64_t now); // returns the token
    bool Use(std::string_view token, int64_t now);  // false: unknown or expired

    static std::optional<int64_t> AccountOf(std::string_view token); // as the token claims; empty: it names none

private:
    static constexpr int64_t lifetime = 20 * 60; // seconds since the last successful request
    static constexpr size_t maxCount = 50;       // so that nobody can make a huge account by signing in

    std::vector<CSession> games; // the last one was used last, even if the clock was set back since
};
