#pragma once
#include <cstdint>

namespace Files {
int64_t FreeSpace();              // bytes that the game may still write into its data folder
void SetFreeSpace(int64_t bytes); // for tests; negative: the true one again
} // namespace Files
