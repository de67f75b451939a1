#pragma once
#include "platform/storage/Bytes.h"
#include <optional>

// Packs the game's content: slow to make, fast to read. Any thread.
namespace Compression {
Bytes Pack(std::span<const uint8_t> bytes);            // for what is unpacked while somebody plays
Bytes PackForDownload(std::span<const uint8_t> bytes); // for downloads: smaller, and much slower to make
size_t Longest(size_t size);                           // what so many bytes become at the worst
std::optional<Bytes> Unpack(std::span<const uint8_t> packed, size_t size); // none: damaged, or of another size
// For what comes from outside, and may say of itself what it likes: none also for more than `limit` bytes.
std::optional<Bytes> UnpackWithin(std::span<const uint8_t> packed, size_t limit);
} // namespace Compression
