#pragma once
#include <string_view>
#include <vector>

// The texts during the content build. Authors write them in "texts/AREA" for English, "texts/CODE/AREA" for other
// languages, and "texts/everywhere/AREA" if they are the same in all languages. The build merges them into one file for
// each language and lists missing translations.
namespace TextTables {
// True if English has this text. Only during the build.
bool Has(std::string_view key);
} // namespace TextTables

// Texts whose keys contain an id, such as "Perk.{0}.Name". Content that has one text of a family must have all. Define
// families as static objects: they register themselves.
struct TextFamily {
    using Ids = std::vector<int> (*)();
    TextFamily(std::string_view pattern, Ids ids);
};
