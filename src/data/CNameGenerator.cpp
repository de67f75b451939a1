/*
 * Builds names from two word lists and a three-digit number. The lists are read on first use and
 * kept; one random number then selects all three parts.
 */
#include "data/CNameGenerator.h"
#include "platform/content/Content.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include <array>
#include <limits>

// The file lists the names below the lines FIRSTNAMES and SECONDNAMES, one name per line.
static const std::array<std::vector<std::string>, 2>& Names() {
    // A static local is initialised once, even if several threads arrive together.
    static const auto names = [] {
        std::array<std::vector<std::string>, 2> lists;
        std::string text = Content::Text("names").value_or("");
        size_t list = 0;
        for (size_t begin = 0; begin < text.size();) {
            // The last line may lack a line break: find then returns npos, and min turns that into
            // the end of the text.
            size_t end = std::min(text.find('\n', begin), text.size());
            std::string line = text.substr(begin, end - begin);
            begin = end + 1;
            if (line == "SECONDNAMES")
                list = 1;
            else if (!line.empty() && line != "FIRSTNAMES")
                lists[list].push_back(Upper(First(line, 1)) + line.substr(First(line, 1).size()));
        }
        return lists;
    }();
    return names;
}

void CNameGenerator::Read() { Names(); }

std::string CNameGenerator::GetName() {
    std::string name;
    // Draws again until the name fits.
    do
        name = GetName(static_cast<uint32_t>(Random::Range(0, std::numeric_limits<int>::max())));
    while (Length(name) > 24);
    return name;
}

std::string CNameGenerator::GetName(uint32_t random) {
    const auto& [first, second] = Names();
    // Uses up the number like digits: the remainder is the choice and the quotient is left for the
    // next one. 1234567 gives 567 for a count of 1000 and leaves 1234; a list of 10 then gives
    // index 4 and leaves 123.
    auto take = [&](size_t count) { return std::exchange(random, random / static_cast<uint32_t>(count)) % count; };
    const int number = static_cast<int>(take(1000));
    // An empty list would mean a division by 0 in take. The fallback gives "Hunter567", for
    // example.
    if (first.empty() || second.empty())
        return Format("Hunter{0:D3}", number);
    const std::string& begin = first[take(first.size())];
    return begin + second[take(second.size())] + Format("{0:D3}", number);
}
