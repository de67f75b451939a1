/*
 * Turns an enumeration's source text into lists of names and values, and converts between them.
 * Values come from running the enumerators as code, names from splitting their text. Both lists
 * share one order, on which the lookups by index depend.
 */
#include "platform/core/Enum.h"

static std::string_view Trimmed(std::string_view text) {
    const char* blanks = " \t\r\n";
    size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos)
        return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

EnumTable::EnumTable(std::string_view name, std::string_view text, void (*note)()) {
    // Each EnumValue built inside note() appends itself to this list.
    EnumValue::list = &values;
    EnumValue::next = 0;
    note();
    EnumValue::list = nullptr;

    int depth = 0;
    size_t begin = 0;
    // The extra step past the end acts as a comma and stores the last name. Commas inside
    // parentheses don't split.
    for (size_t i = 0; i <= text.size(); i++) {
        char c = i < text.size() ? text[i] : ',';
        depth += (c == '(') - (c == ')');
        if (c != ',' || depth > 0)
            continue;
        std::string_view item = text.substr(begin, i - begin);
        names.push_back(Trimmed(item.substr(0, item.find('='))));
        begin = i + 1;
    }
    // Comes last because the spans point into vectors that may move while growing.
    type = {name, names, values};
}

bool EnumType::HasName(int64_t value) const { return Contains(values, value); }

std::string EnumType::NameOf(int64_t value) const {
    for (size_t i = 0; i < values.size(); i++)
        if (values[i] == value)
            return std::string(names[i]);
    return std::to_string(value);
}

std::optional<int64_t> EnumType::ValueOf(std::string_view text) const {
    int64_t joined = 0;
    while (true) {
        size_t bar = text.find('|');
        std::string_view one = Trimmed(text.substr(0, bar));
        size_t found = 0;
        while (found < names.size() && names[found] != one)
            found++;
        if (found == names.size())
            return std::nullopt;
        // Values 1 and 4 give 5; one unknown part fails the whole text.
        joined |= values[found];
        if (bar == std::string_view::npos)
            return joined;
        text.remove_prefix(bar + 1);
    }
}
