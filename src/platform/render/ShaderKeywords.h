// Keywords that enable parts of shaders. Each gets a bit at its first use.
#pragma once
#include <cstdint>
#include <string_view>

namespace ShaderKeywords {
uint64_t BitOf(std::string_view name); // 0 for more than 64 keywords
std::string_view NameOf(int bit);
int Count();
} // namespace ShaderKeywords
