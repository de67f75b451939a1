#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// One face of a font file with only these letters, as a file of its own. `letters` lists them, and ranges as
// "U+AC00-D7A3"; empty: all. `features` are kept beside
// those that every text needs, such as "lnum". None when the file has no such face or the list is wrong.
std::optional<std::vector<uint8_t>> SubsetFont(std::span<const uint8_t> file, int face, std::string_view letters,
                                               std::span<const std::string> features);
