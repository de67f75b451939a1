#include "platform/services/ServiceLog.h"
#include "platform/scene/Frame.h"
#include "platform/storage/Files.h"
#include <ctime>
#include <deque>
#include <mutex>

namespace {
constexpr size_t kept = 200;
constexpr size_t largestLog = 4 << 20;
std::mutex logMutex;
std::deque<std::string> recent;

void ForgetRecent() {
    std::lock_guard lock(logMutex);
    recent.clear();
}
const bool isRegistered [[maybe_unused]] = (Frame::AddReset(&ForgetRecent), true);
} // namespace

std::string ServiceLog::Now() {
    std::time_t now = std::time(nullptr);
    std::tm parts{};
    char text[32];
    return {text, std::strftime(text, sizeof text, "%F %T", localtime_r(&now, &parts))};
}

void ServiceLog::Write(std::string_view service, std::string_view line) {
    std::string full = std::string(service) + ": " + std::string(line);
    std::ranges::replace(full, '\n', ' ');
    {
        std::lock_guard lock(logMutex);
        recent.push_back(full);
        if (recent.size() > kept)
            recent.pop_front();
    }
    Files::Append(Files::DataFolder() + "/events.log", Now() + " " + full, largestLog);
}

std::vector<std::string> ServiceLog::Recent() {
    std::lock_guard lock(logMutex);
    return {recent.begin(), recent.end()};
}
