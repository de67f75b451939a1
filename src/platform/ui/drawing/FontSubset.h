#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Reduces one face of a font file to these characters. `letters` lists them, and ranges as "U+AC00-D7A3"; empty: all.
// `features` are kept in addition to the default ones. None if the file has no such face or the list is malformed.
std::optional<std::vector<uint8_t>> SubsetFont(std::span<const uint8_t> file, int face, std::string_view letters,
                                               std::span<const std::string> features);
