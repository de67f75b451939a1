#pragma once
#include "platform/storage/Bytes.h"
#include <optional>

// Packs what lies in the game's content and is unpacked while somebody plays: slow to make, fast to read. Any thread.
namespace Squeeze {
Bytes Pack(std::span<const uint8_t> bytes);
std::optional<Bytes> Unpack(std::span<const uint8_t> packed, size_t size); // none: damaged, or of another size
} // namespace Squeeze
