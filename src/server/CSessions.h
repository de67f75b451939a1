#pragma once
#include <cstdint>
#include <map>
#include <mutex>
#include <optional>
#include <string>

// Who is signed in, by the token that the game sends with each request. Only in memory. Any thread.
class CSessions {
public:
    std::string Open(int64_t account, int64_t now);
    std::optional<int64_t> Find(const std::string& token, int64_t now); // none: unknown, or not used for too long
    void Skip(int64_t seconds); // everybody stays signed in when the clock jumps

private:
    static constexpr int64_t lifetime = 20 * 60; // seconds after its last use

    struct SSession {
        int64_t account;
        int64_t lastUse;
    };
    std::mutex mutex;
    std::map<std::string, SSession> sessions;
};
