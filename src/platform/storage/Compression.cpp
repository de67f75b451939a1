/*
 * Packs into single zstd frames, whose header states the unpacked size; unpacking checks that size
 * before it allocates memory for the result.
 */
#include "platform/storage/Compression.h"
#include "platform/core/Errors.h"
#include <zstd.h>

static Bytes PackWith(int effort, std::span<const uint8_t> bytes) {
    Bytes packed(Compression::Longest(bytes.size()));
    const size_t size = ZSTD_compress(packed.data(), packed.size(), bytes.data(), bytes.size(), effort);
    Require(!ZSTD_isError(size), "Compression failed");
    packed.resize(size);
    // The buffer was made for the worst case, so without this the result would keep that memory.
    packed.shrink_to_fit();
    return packed;
}

Bytes Compression::Pack(std::span<const uint8_t> bytes) {
    return PackWith(9, bytes); // higher levels hardly reduce the size, but unpack more slowly
}

Bytes Compression::PackForDownload(std::span<const uint8_t> bytes) { return PackWith(19, bytes); }

size_t Compression::Longest(size_t size) { return ZSTD_compressBound(size); }

std::optional<Bytes> Compression::UnpackWithin(std::span<const uint8_t> packed, size_t limit) {
    // An unknown or invalid size is a huge number.
    const unsigned long long size = ZSTD_getFrameContentSize(packed.data(), packed.size());
    // Unpack compares the size with the header again, which holds here because it comes from
    // there.
    return size <= limit ? Unpack(packed, size) : std::nullopt;
}

std::optional<Bytes> Compression::Unpack(std::span<const uint8_t> packed, size_t size) {
    if (ZSTD_getFrameContentSize(packed.data(), packed.size()) != size)
        return std::nullopt;
    Bytes bytes(size);
    // Errors are returned as huge numbers, so this one comparison catches them as well as a wrong
    // length.
    if (ZSTD_decompress(bytes.data(), size, packed.data(), packed.size()) != size)
        return std::nullopt;
    return bytes;
}
