#pragma once
#include "platform/storage/Bytes.h"
#include <optional>

// Compresses the game's content: slow to compress, fast to unpack. Callable from any thread.
namespace Compression {
Bytes Pack(std::span<const uint8_t> bytes);            // for data that is unpacked while the game runs
Bytes PackForDownload(std::span<const uint8_t> bytes); // smaller, but much slower to compress
size_t Longest(size_t size);                           // the largest possible compressed size
// None if the data is damaged or has another size.
std::optional<Bytes> Unpack(std::span<const uint8_t> packed, size_t size);
// For data from outside, whose stated size can't be trusted: none also if it exceeds `limit` bytes.
std::optional<Bytes> UnpackWithin(std::span<const uint8_t> packed, size_t limit);
} // namespace Compression
