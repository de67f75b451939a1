#pragma once
#include <string_view>

// The rules for player names, and the price of changing them.
class CConfigStaticNameChange {
public:
    static constexpr std::u16string_view bannedSymbols = u"?_-.:,\"\u00A7()/<>";
    static constexpr int minLength = 3;
    static constexpr int maxLength = 18;
    static constexpr int freeChanges = 2;
    static constexpr int price = 50; // gold, after the free changes

    static bool IsAllowed(char32_t character);
    static bool IsAllowed(std::string_view name);
    static constexpr int GetPrice(int usedNameChanges) { return usedNameChanges < freeChanges ? 0 : price; }
};
