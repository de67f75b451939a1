#include "server/CSessions.h"
#include "platform/storage/Cipher.h"

std::string CSessions::Open(int64_t account, int64_t now) {
    std::string token = Cipher::ToBase64(Cipher::Random(32));
    std::lock_guard lock(mutex);
    if (sessions.size() >= nextCleanup) { // not each time: that would be slow with many sessions
        std::erase_if(sessions, [&](const auto& one) { return now - one.second.lastUse > lifetime; });
        nextCleanup = 2 * sessions.size() + 100;
    }
    sessions[token] = {account, now};
    return token;
}

void CSessions::Close(int64_t account) {
    std::lock_guard lock(mutex);
    std::erase_if(sessions, [&](const auto& one) { return one.second.account == account; });
}

void CSessions::Skip(int64_t seconds) {
    std::lock_guard lock(mutex);
    for (auto& [token, session] : sessions)
        session.lastUse += seconds;
}

std::optional<int64_t> CSessions::Find(const std::string& token, int64_t now) {
    std::lock_guard lock(mutex);
    auto session = sessions.find(token);
    if (session == sessions.end() || now - session->second.lastUse > lifetime)
        return {};
    session->second.lastUse = now;
    return session->second.account;
}
