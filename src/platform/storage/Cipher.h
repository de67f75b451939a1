#pragma once
#include "platform/core/Enum.h"
#include "platform/storage/Bytes.h"
#include <optional>
#include <span>
#include <string>
#include <string_view>

ENUM(Padding, uint8_t,
     Pkcs7, // checked when decrypting
     Zero)  // adds nothing to full blocks; not removed when decrypting

// Encryption, hashes, encodings and gzip. Callable from any thread. Returns none for a wrong length, padding or
// character.
namespace Cipher {

using View = std::span<const uint8_t>;

// CBC mode; the key has 16, 24 or 32 bytes, the iv 16.
std::optional<Bytes> EncryptAes(View key, View iv, View plain, Padding padding);
std::optional<Bytes> DecryptAes(View key, View iv, View enciphered, Padding padding);
// ECB mode with Pkcs7 padding; the key has 24 bytes, or 16, whose first half is then repeated.
std::optional<Bytes> EncryptTripleDes(View key, View plain);
std::optional<Bytes> DecryptTripleDes(View key, View enciphered);

Bytes Random(int count);
std::string ToHex(View bytes); // two lowercase digits per byte
std::string ToBase64(View bytes);
std::optional<Bytes> FromBase64(std::string_view text);

Bytes Sha256(View bytes);
Bytes Sign(View key, View bytes); // HMAC with SHA-256
bool AreEqual(View a, View b);    // in constant time
uint32_t Crc32(View bytes);

Bytes Gzip(View bytes);
std::optional<Bytes> Gunzip(View packed, size_t limit); // none also if the result would exceed `limit` bytes

} // namespace Cipher
