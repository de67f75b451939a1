/*
 * Serves remote settings from a local JSON file in two stages. Fetch parses the file into a
 * waiting set, and Activate makes that set the active one; until then readers see the old values.
 * Lookups try the active values first and then the defaults.
 */
#include "platform/services/RemoteValues.h"
#include "platform/services/ServiceLog.h"
#include "platform/storage/Files.h"
#include "platform/storage/JsonNode.h"
#include "platform/text/Text.h"

namespace {
using Values = OrderedMap<std::string, std::string>;

// Reads `remote-values.json` again at each fetch, so that a designer can change it and restart the game.
class LocalRemoteValues final : public RemoteValues {
public:
    Task<> SetDefaults(const Values& newDefaults) override {
        return Answer([this, newDefaults] { defaults = newDefaults; });
    }

    Task<> Fetch(float) override {
        return Answer([this] {
            std::string why;
            auto values = Read(why);
            // Status and failure describe the latest fetch, and success clears the failure text. A
            // failed fetch leaves an earlier set waiting, so it can still be activated.
            status = values ? FetchStatus::Success : FetchStatus::Failure;
            failure = why;
            ServiceLog::Write("Remote values", values ? ToText(values->Size()) + " fetched" : why);
            if (values) {
                fetched = std::move(values);
                fetchTime = Time::UtcNow();
            }
        });
    }

    Task<bool> Activate() override {
        return Answer([this] {
            if (!fetched)
                return false;
            // Taking the set out makes a second Activate without a new fetch answer false. The
            // active values are replaced, not merged, so a key absent from the new set falls back
            // to its default.
            active = *std::exchange(fetched, std::nullopt);
            // Info thus gives the fetch time of the values in use, not that of a later fetch still
            // waiting.
            activeTime = fetchTime;
            return true;
        });
    }

    RemoteInfo Info() const override { return {status, failure, activeTime}; }

    std::vector<std::string> Keys() const override {
        std::vector<std::string> keys;
        for (const auto& [key, value] : active)
            keys.push_back(key);
        // Defaults add only keys that are not active, so no key is listed twice.
        for (const auto& [key, value] : defaults)
            if (!active.Has(key))
                keys.push_back(key);
        return keys;
    }

    std::string Text(std::string_view key) const override {
        const std::string* value = active.Find(key);
        if (!value)
            value = defaults.Find(key);
        // An unknown key gives an empty text, which looks the same as a value that is empty.
        return value ? *value : "";
    }

private:
    // Accepts texts, integers, true and false. A missing file means no values.
    static std::optional<Values> Read(std::string& why) {
        auto bytes = Files::Read(Files::DataFolder() + "/remote-values.json");
        // This counts as a successful fetch, so activating it empties the active set and leaves
        // only the defaults.
        if (!bytes)
            return Values();
        auto node = ParseJson(AsText(*bytes), &why, true);
        if (!node)
            return std::nullopt;
        Values values;
        // Everything is kept as text: {"lives": 5, "hard": true} gives "5" and "true".
        for (const JsonMember& member : node->Members()) {
            const JsonNode& value = member.value;
            if (value.Is(JsonNode::Kind::Text))
                values.Set(member.name, value.Text());
            else if (value.Is(JsonNode::Kind::Integer))
                values.Set(member.name, ToText(value.Integer()));
            else if (value.Is(JsonNode::Kind::Bool))
                values.Set(member.name, value.Bool() ? "true" : "false");
            else {
                // One unsuitable member rejects the whole file, so a set is never half read.
                why = "line " + ToText(value.line) + ": \"" + member.name + "\" is neither text nor whole number";
                return std::nullopt;
            }
        }
        return values;
    }

    Values defaults, active;
    std::optional<Values> fetched;
    std::optional<FetchStatus> status;
    std::string failure;
    TimePoint fetchTime, activeTime;
};
} // namespace

std::unique_ptr<RemoteValues> RemoteValues::MakeLocal() { return std::make_unique<LocalRemoteValues>(); }
