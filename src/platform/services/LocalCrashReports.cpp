#include "platform/services/CrashReports.h"
#include "platform/storage/Files.h"

namespace {
constexpr size_t largestReports = 1 << 20; // bytes; then a new file begins, and the previous one is kept

class LocalCrashReports final : public CrashReports {
public:
    void Exception(std::string_view text) override { Write("exception: ", text); }
    void Line(std::string_view text) override { Write("", text); }

private:
    static void Write(std::string_view head, std::string_view text) {
        Files::Append(Files::DataFolder() + "/crash-reports.log", std::string(head) + std::string(text),
                      largestReports);
    }
};
} // namespace

std::unique_ptr<CrashReports> CrashReports::MakeLocal() { return std::make_unique<LocalCrashReports>(); }
