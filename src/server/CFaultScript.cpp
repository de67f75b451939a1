/*
 * Reads a list of faults from JSON and deals them out, one request at a time. The lock covers the
 * counters, too, because Next changes them.
 */
#include "server/CFaultScript.h"
#include "platform/content/ContentReader.h"
#include <algorithm>

DESCRIBE(CFault)
    FIELDS(hit, skip, times, fault, value, handled)
END

std::optional<std::vector<CFault>> CFaultScript::Read(std::string_view text, std::string& why) {
    auto node = ParseJson(text, &why, true);
    if (!node)
        return {};
    std::vector<CFault> faults;
    ContentReader reader; // reads enumerators by name
    if (!reader.FillValue(ValueOf<std::vector<CFault>>::value, &faults, *node) || !reader.Why().empty()) {
        why = reader.Why();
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
    // The first matching entry decides alone, even while it skips; later ones wait until it is
    // used up. With skip = 2 and times = 1, two requests pass and the third gets the fault.
    if (next->skip > 0) {
        next->skip--;
        return {};
    }
    next->times--;
    return *next;
}
