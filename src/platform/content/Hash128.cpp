#include "platform/content/Hash128.h"
#include "platform/storage/Cipher.h"
#include <algorithm>

static int DigitOf(char c) {
    if (c >= '0' && c <= '9')
        return c - '0';
    if (c >= 'a' && c <= 'f')
        return c - 'a' + 10;
    if (c >= 'A' && c <= 'F')
        return c - 'A' + 10;
    return -1;
}

Hash128 Hash128::Of(std::span<const uint8_t> bytes) {
    Hash128 hash;
    std::ranges::copy_n(Cipher::Sha256(bytes).begin(), hash.bytes.size(), hash.bytes.begin());
    return hash;
}

std::optional<Hash128> Hash128::Parse(std::string_view text) {
    Hash128 hash;
    if (text.size() != hash.bytes.size() * 2)
        return std::nullopt;
    for (size_t i = 0; i < hash.bytes.size(); i++) {
        int high = DigitOf(text[i * 2]), low = DigitOf(text[i * 2 + 1]);
        if (high < 0 || low < 0)
            return std::nullopt;
        hash.bytes[i] = static_cast<uint8_t>(high << 4 | low);
    }
    return hash;
}

std::string Hash128::Text() const { return Cipher::ToHex(bytes); }
