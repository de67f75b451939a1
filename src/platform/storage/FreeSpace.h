#pragma once
#include <cstdint>
#include <stdexcept>

// What the game can't do without doesn't fit on the disk.
struct DiskFull : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Nor can it do without writing.
struct DiskNotWritable : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace Files {
void RequireWriting();            // into the data folder; raises DiskNotWritable where that isn't allowed
int64_t FreeSpace();              // bytes that the game may still write there
void SetFreeSpace(int64_t bytes); // for tests; negative: the true one again
} // namespace Files
