#include "server/CFaultScript.h"
#include "platform/storage/JsonFiller.h"
#include <algorithm>

DESCRIBE(CFault)
    FIELDS(hit, skip, times, fault, value, handled)
END

// Kinds stand by their names in the script.
class FaultFiller final : public JsonFiller {
protected:
    bool Special(const ValueType& type, void* value, const JsonNode& node, bool& ok) override {
        if (type.kind != ValueKind::Enumeration || !node.Is(JsonNode::Kind::Text))
            return false;
        std::optional<int64_t> number = type.enumeration().ValueOf(node.Text());
        ok = number && FillValue(type, value, {node.line, *number});
        if (!number)
            Fault(node, std::string(type.enumeration().name) + " has no value '" + node.Text() + "'");
        return true;
    }
    void Unknown(const Type&, std::string_view field, const JsonNode& node) override {
        Fault(node, "a fault has no '" + std::string(field) + "'");
    }
};

std::optional<std::vector<CFault>> CFaultScript::Read(std::string_view text, std::string& why) {
    auto node = ParseJson(text, &why, true);
    if (!node)
        return {};
    std::vector<CFault> faults;
    FaultFiller filler;
    if (!filler.FillValue(ValueOf<std::vector<CFault>>::value, &faults, *node) || !filler.Why().empty()) {
        why = filler.Why();
        return {};
    }
    return faults;
}

void CFaultScript::Set(std::vector<CFault> newFaults) {
    std::lock_guard lock(mutex);
    faults = std::move(newFaults);
}

std::optional<CFault> CFaultScript::Next(EHit hit) {
    std::lock_guard lock(mutex);
    auto next = std::ranges::find_if(
        faults, [&](const CFault& one) { return one.times > 0 && (one.hit == hit || one.hit == EHit::None); });
    if (next == faults.end())
        return {};
    if (next->skip > 0) {
        next->skip--;
        return {};
    }
    next->times--;
    return *next;
}
