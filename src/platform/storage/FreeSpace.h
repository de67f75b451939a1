#pragma once
#include <cstdint>
#include <stdexcept>

// There is no space for a file that the game needs.
struct DiskFull : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The data folder isn't writable.
struct DiskNotWritable : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace Files {
void RequireWriting();            // throws DiskNotWritable if the data folder isn't writable
int64_t FreeSpace();              // in the data folder, in bytes
void SetFreeSpace(int64_t bytes); // for tests; negative: the real value
} // namespace Files
