/*
 * Hands out one bit of a 64-bit mask per keyword. A name's index in one shared list is its bit, so
 * entries must never be removed or reordered.
 */
#include "platform/render/ShaderKeywords.h"
#include "platform/core/Log.h"
#include <string>
#include <vector>

// Built at the first call, so initialisers of other statics can already ask for bits.
static std::vector<std::string>& Names() {
    static std::vector<std::string> names;
    return names;
}

uint64_t ShaderKeywords::BitOf(std::string_view name) {
    auto& names = Names();
    for (size_t i = 0; i < names.size(); i++)
        if (names[i] == name)
            return uint64_t{1} << i;
    if (names.size() == 64) {
        Log::Error("Too many shader keywords, ignored: " + std::string(name));
        return 0;
    }
    // The third name gets index 2 and so the mask 4.
    names.emplace_back(name);
    return uint64_t{1} << (names.size() - 1);
}

std::string_view ShaderKeywords::NameOf(int bit) { return Names()[static_cast<size_t>(bit)]; }

int ShaderKeywords::Count() { return static_cast<int>(Names().size()); }
