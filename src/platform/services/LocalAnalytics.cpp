/*
 * Writes analytics calls as lines of the service log and keeps nothing between them, so they may
 * come in any order.
 */
#include "platform/services/Analytics.h"
#include "platform/services/ServiceLog.h"
#include "platform/text/Text.h"

namespace {
std::string TextOf(const AnalyticsValue& value) {
    return std::visit(
        []<class V>(const V& one) -> std::string {
            // Decided at compile time for each type of the variant, so ToText is only compiled for
            // int and double.
            if constexpr (std::is_same_v<V, std::string>)
                return one;
            else
                return ToText(one);
        },
        value);
}

class LocalAnalytics final : public Analytics {
public:
    void Event(AnalyticsSink sink, std::string_view name, const Values& values) override {
        std::string line(name);
        // An event "win" with level 3 and mode "hard" becomes "win level=3 mode=hard", in the
        // order of the map.
        for (const auto& [key, value] : values)
            line += " " + key + "=" + TextOf(value);
        ServiceLog::Write(sink == AnalyticsSink::Cloud ? "Analytics" : "Engine analytics", line);
    }
    void SetProperty(std::string_view name, std::string_view value) override {
        ServiceLog::Write("Analytics", "property " + std::string(name) + "=" + std::string(value));
    }
    void SetUser(std::string_view id) override { ServiceLog::Write("Analytics", "user " + std::string(id)); }
};
} // namespace

std::unique_ptr<Analytics> Analytics::MakeLocal() { return std::make_unique<LocalAnalytics>(); }
