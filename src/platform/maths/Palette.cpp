#include "platform/maths/Palette.h"
#include "platform/core/Errors.h"
#include <charconv>

namespace {
constexpr Color Hex(uint32_t rgb) {
    return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
            static_cast<float>(rgb & 255) / 255, 1};
}

constexpr Palette::Entry entries[] = {
    {"night", Hex(0x15161C)},       // outlines, troughs of bars
    {"iron", Hex(0x2B2F38)},        // plates over the fight, sockets, price buttons
    {"steel", Hex(0x8A93A0)},       // rims of what has no rarity, shade of silver
    {"stone", Hex(0x6E727A)},       // whatever is disabled
    {"paper", Hex(0xF0E6CC)},       // sheets
    {"fold", Hex(0xDCCDA8)},        // rows and inner lines on them
    {"ink", Hex(0x2A231C)},         // first text on paper
    {"soft", Hex(0x5C5849)},        // second text on paper
    {"chalk", Hex(0xFAF5E6)},       // first text on iron
    {"silver", Hex(0xCBD3DB)},      // second text on iron
    {"candle", Hex(0xF2B23A)},      // main action, gold, experience
    {"candle-deep", Hex(0xA8660F)}, //
    {"slate", Hex(0x446371)},       // ordinary buttons
    {"slate-deep", Hex(0x2C434E)},  //
    {"blood", Hex(0xB0281F)},       // giving up, danger
    {"blood-deep", Hex(0x6F1511)},  //
    {"blood-light", Hex(0xE0483C)}, // enemies' bars
    {"moss", Hex(0x4D874D)},        // gains, free offers
    {"moss-deep", Hex(0x2F5A33)},   //
    {"moss-light", Hex(0x7DBB4F)},  // the hero's bar
    {"water", Hex(0x63BEDC)},       // holy water, shields, charge
    {"flame", Hex(0xFFC85A)},       // candlelight
    // rarities
    {"common", Hex(0x8D949E)},
    {"uncommon", Hex(0x5B9A4A)},
    {"rare", Hex(0x3D7CB8)},
    {"epic", Hex(0x8450B5)},
    {"legendary", Hex(0xE0861A)},
    {"mythic", Hex(0xC22F2A)},
    {"transcendent", Hex(0xF7EDB5)},
    {"white", Color::white},
    {"black", Color::black},
    {"clear", Color::clear},
};
} // namespace

std::span<const Palette::Entry> Palette::All() { return entries; }

std::optional<Color> Palette::Find(std::string_view name) {
    for (const Entry& entry : entries)
        if (entry.name == name)
            return entry.color;
    return {};
}

std::optional<Color> Palette::Parse(std::string_view text) {
    if (!text.starts_with('#'))
        return Find(text);
    uint32_t value = 0;
    const char* end = text.data() + text.size();
    auto [stop, fault] = std::from_chars(text.data() + 1, end, value, 16);
    if (fault != std::errc() || stop != end || (text.size() != 7 && text.size() != 9))
        return {};
    Color color = Hex(text.size() == 9 ? value >> 8 : value);
    if (text.size() == 9)
        color.a = static_cast<float>(value & 255) / 255;
    return color;
}

Color Palette::Get(std::string_view name) {
    auto color = Find(name);
    if (!color)
        throw KeyNotFound("No colour of this name: " + std::string(name));
    return *color;
}
