#pragma once
#include <optional>
#include <string>
#include <string_view>

// Texts signed with a key of this installation.
namespace SignedText {
std::string Sign(std::string_view text, std::string_view secretName);
std::optional<std::string> Read(std::string_view signedText, std::string_view secretName);
} // namespace SignedText
