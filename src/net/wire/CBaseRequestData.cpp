/*
 * Keeps the version, the platform flag and the session token in one process-wide record. The
 * public getters and setters go through Read and Write, which take a member pointer and hold the
 * mutex while copying or assigning.
 */
#include "net/wire/CBaseRequestData.h"
#include "platform/scene/Frame.h"
#include <mutex>

namespace {
struct Data {
    std::mutex mutex;
    std::string version;
    bool isAndroid = true;
    std::optional<std::string> token;
};
// Created on first use, so it is ready even for calls from other static initialisers.
Data& TheData() {
    static Data data;
    return data;
}
template <class T> T Read(T Data::*member) {
    std::lock_guard lock(TheData().mutex);
    return TheData().*member;
}
template <class T> void Write(T Data::*member, T value) {
    std::lock_guard lock(TheData().mutex);
    TheData().*member = std::move(value);
}
// Registers a reset that clears the token but keeps version and platform.
const bool isRegistered [[maybe_unused]] = (Frame::AddReset([] { CBaseRequestData::SetToken({}); }), true);
} // namespace

std::string CBaseRequestData::Version() { return Read(&Data::version); }
bool CBaseRequestData::IsAndroid() { return Read(&Data::isAndroid); }
std::optional<std::string> CBaseRequestData::Token() { return Read(&Data::token); }
void CBaseRequestData::SetVersion(std::string version) { Write(&Data::version, std::move(version)); }
void CBaseRequestData::SetIsAndroid(bool isAndroid) { Write(&Data::isAndroid, isAndroid); }
void CBaseRequestData::SetToken(std::optional<std::string> token) { Write(&Data::token, std::move(token)); }
