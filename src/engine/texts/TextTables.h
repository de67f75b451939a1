#pragma once
#include <string_view>
#include <vector>

// The content build's view of the texts. People write them apart, in "texts/AREA" for English, "texts/CODE/AREA" for
// the other languages and "texts/everywhere/AREA" for what none of them changes; the build joins them into one table
// for each language, and says what a language lacks.
namespace TextTables {
// Whether English has this text. Only during the build.
bool Has(std::string_view key);
} // namespace TextTables

// Texts for which the game asks by an id, such as "Perk.{0}.Name". Content that has one of them has them all. Each
// family adds itself before main begins.
struct TextFamily {
    using Ids = std::vector<int> (*)();
    TextFamily(std::string_view pattern, Ids ids);
};
