#pragma once
#include <cstdint>
#include <map>
#include <mutex>
#include <optional>
#include <string>

// Signed-in accounts by the token that the game sends with each request. Kept in memory only. Thread-safe.
class CSessions {
public:
    std::string Open(int64_t account, int64_t now);
    std::optional<int64_t> Find(const std::string& token, int64_t now); // empty: unknown or expired
    void Close(int64_t account);
    void Skip(int64_t seconds); // keeps all sessions valid when the clock is moved

private:
    static constexpr int64_t lifetime = 20 * 60; // seconds since the last request

    struct SSession {
        int64_t account;
        int64_t lastUse;
    };
    std::mutex mutex;
    std::map<std::string, SSession> sessions;
    size_t nextCleanup = 0; // number of sessions at which expired ones are removed
};
