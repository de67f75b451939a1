/*
 * Makes, reads and prints 128-bit identifiers, whose text has two hexadecimal digits per byte.
 */
#include "platform/content/Hash128.h"
#include "platform/storage/Cipher.h"
#include <algorithm>
#include <charconv>

Hash128 Hash128::Of(std::span<const uint8_t> bytes) {
    Hash128 hash;
    // Keeps the first 16 of the 32 bytes of the SHA-256.
    std::ranges::copy_n(Cipher::Sha256(bytes).begin(), hash.bytes.size(), hash.bytes.begin());
    return hash;
}

std::optional<Hash128> Hash128::Parse(std::string_view text) {
    Hash128 hash;
    if (text.size() != hash.bytes.size() * 2)
        return std::nullopt;
    for (size_t i = 0; i < hash.bytes.size(); i++) {
        const char* digits = text.data() + i * 2;
        // Both digits must be read: "4g" stops after one.
        if (std::from_chars(digits, digits + 2, hash.bytes[i], 16).ptr != digits + 2)
            return std::nullopt;
    }
    return hash;
}

std::string Hash128::Text() const { return Cipher::ToHex(bytes); }
