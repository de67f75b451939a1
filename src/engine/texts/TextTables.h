#pragma once
#include <string_view>

// The content build's view of the texts. People write them apart, in "texts/AREA" for English and "texts/CODE/AREA" for
// the other languages; the build joins them into one table for each language.
namespace TextTables {
// Whether English has this text. Only during the build.
bool Has(std::string_view key);
} // namespace TextTables
