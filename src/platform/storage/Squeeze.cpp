/*
 * Packs bytes into one zstd frame and back; the caller must remember the unpacked size.
 */
#include "platform/storage/Squeeze.h"
#include "platform/core/Errors.h"
#include <zstd.h>

Bytes Squeeze::Pack(std::span<const uint8_t> bytes) {
    constexpr int effort = 9; // more of it makes little smaller, and slower to unpack
    // Room for the worst case, cut to the real size below.
    Bytes packed(ZSTD_compressBound(bytes.size()));
    const size_t size = ZSTD_compress(packed.data(), packed.size(), bytes.data(), bytes.size(), effort);
    Require(!ZSTD_isError(size), "There was no memory to pack");
    packed.resize(size);
    packed.shrink_to_fit();
    return packed;
}

std::optional<Bytes> Squeeze::Unpack(std::span<const uint8_t> packed, size_t size) {
    // Checked before allocating; the library's results for unknown and invalid sizes are huge
    // numbers and don't match either.
    if (ZSTD_getFrameContentSize(packed.data(), packed.size()) != size)
        return std::nullopt;
    Bytes bytes(size);
    if (ZSTD_decompress(bytes.data(), size, packed.data(), packed.size()) != size)
        return std::nullopt;
    return bytes;
}
