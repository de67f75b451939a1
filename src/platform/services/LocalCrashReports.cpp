#include "platform/services/CrashReports.h"
#include "platform/services/ServiceLog.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include <bit>
#include <unordered_map>

namespace {
constexpr size_t largestReports = 1 << 20; // bytes; then a new file begins, and the previous one is kept
constexpr size_t mostCounts = 10'000;

class LocalCrashReports final : public CrashReports {
public:
    // Repeated exceptions are only counted, or one in each frame would soon push out those that caused it.
    void Exception(std::string_view text) override {
        const unsigned count = Count(text);
        if (count == 1)
            Write("exception: ", text);
        else if (std::has_single_bit(count))
            Write(Format("exception, {0} times: ", count), text.substr(0, text.find('\n')));
    }
    void Line(std::string_view text) override { Write("", text); }

private:
    unsigned Count(std::string_view text) {
        std::lock_guard lock(mutex);
        if (counts.size() == mostCounts) // the texts may always differ, for example in a number
            counts.clear();
        return ++counts[std::hash<std::string_view>()(text)];
    }
    static void Write(std::string_view head, std::string_view text) {
        Files::Append(LocalFile(), ServiceLog::Now() + " " + std::string(head) + std::string(text), largestReports);
    }

    std::mutex mutex;
    std::unordered_map<size_t, unsigned> counts; // by the hash of the text
};
} // namespace

std::unique_ptr<CrashReports> CrashReports::MakeLocal() { return std::make_unique<LocalCrashReports>(); }
std::string CrashReports::LocalFile() { return Files::DataFolder() + "/crash-reports.log"; }
