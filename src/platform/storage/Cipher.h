#pragma once
#include "platform/core/Enum.h"
#include "platform/storage/Bytes.h"
#include <optional>
#include <span>
#include <string>
#include <string_view>

ENUM(Padding, uint8_t,
     Pkcs7, // checked when reading
     Zero)  // adds nothing to full blocks; left in place when reading

// Ciphers, packing and what goes with them. Any thread. None for a wrong length, padding or character.
namespace Cipher {

using View = std::span<const uint8_t>;

// CBC; a key of 16, 24 or 32 bytes, an iv of 16.
std::optional<Bytes> EncryptAes(View key, View iv, View plain, Padding padding);
std::optional<Bytes> DecryptAes(View key, View iv, View enciphered, Padding padding);
// ECB with Pkcs7; a key of 24 bytes, or of 16, which repeats its first half.
std::optional<Bytes> EncryptTripleDes(View key, View plain);
std::optional<Bytes> DecryptTripleDes(View key, View enciphered);

Bytes Random(int count);
std::string ToHex(View bytes); // two small digits each
std::string ToBase64(View bytes);
std::optional<Bytes> FromBase64(std::string_view text);

Bytes Sha256(View bytes);
Bytes Sign(View key, View bytes); // HMAC with SHA-256
bool AreEqual(View a, View b);    // takes as long wherever they differ
uint32_t Crc32(View bytes);

Bytes Gzip(View bytes);
std::optional<Bytes> Gunzip(View packed, size_t limit); // none also for more than `limit` bytes

} // namespace Cipher
