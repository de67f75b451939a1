#pragma once
#include <string_view>

// What a player's name must not contain.
class CConfigStaticNameChange {
public:
    static constexpr std::u16string_view bannedSymbols = u"?_-.:,\"\u00A7()/<>";
};
