/*
 * Turns each attribution call into one line of the service log. It has no fields, so calls depend
 * neither on each other nor on an earlier Start.
 */
#include "platform/services/Attribution.h"
#include "platform/services/ServiceLog.h"
#include "platform/text/Text.h"

namespace {
class LocalAttribution final : public Attribution {
public:
    void Start() override { Log("started"); }
    void SetUser(std::string_view id) override { Log("user " + std::string(id)); }
    void Event(std::string_view name, const Attributes& attributes) override {
        std::string line(name);
        // An event "level" with the attribute number "3" is logged as "level number=3".
        for (const auto& [key, value] : attributes)
            line += " " + key + "=" + value;
        Log(line);
    }
    void Purchase(const StoreProduct& product) override { Log("purchase " + product.id + " " + product.priceText); }
    void AdRevenue(const AdRevenueData& data) override {
        // Logs the amount, currency, network and unit; the platform field is left out.
        Log("ad revenue " + ToText(data.revenue) + " " + data.currency + " " + data.network + " " + data.unit);
    }

private:
    static void Log(const std::string& line) { ServiceLog::Write("Attribution", line); }
};
} // namespace

std::unique_ptr<Attribution> Attribution::MakeLocal() { return std::make_unique<LocalAttribution>(); }
