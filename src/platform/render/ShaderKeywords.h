// Words that switch parts of shaders on. Each gets a bit when it is first heard of.
#pragma once
#include <cstdint>
#include <string_view>

namespace ShaderKeywords {
uint64_t BitOf(std::string_view name); // none of its own after the 64th
std::string_view NameOf(int bit);
int Count();
} // namespace ShaderKeywords
