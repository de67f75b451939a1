/*
 * Enciphers a request, encodes it as Base64 and appends the suffix; for a response, it cuts the
 * suffix, decodes and deciphers with another cipher and key. Both directions return nothing as
 * soon as a step fails.
 */
#include "net/wire/CClientCrypt.h"
#include "platform/storage/Cipher.h"
#include "platform/text/Text.h"

CClientCrypt::CClientCrypt(std::string r1, std::string r2, std::string r3, std::string r4)
    : r1(std::move(r1)), r2(std::move(r2)), r3(std::move(r3)), r4(std::move(r4)) {}

std::optional<std::string> CClientCrypt::GetCrypted(std::string_view str) const {
    auto enciphered = Cipher::EncryptAes(AsBytes(r1), AsBytes(r2), AsBytes(str), Padding::Zero);
    if (!enciphered)
        return {};
    return Cipher::ToBase64(*enciphered) + r3;
}

std::optional<std::string> CClientCrypt::GetDecrypted(std::string_view str) const {
    size_t suffix = Length(r1);
    // Without this check, the subtraction below would wrap around for a text shorter than the
    // suffix.
    if (str.size() < suffix)
        return {};
    auto enciphered = Cipher::FromBase64(str.substr(0, str.size() - suffix));
    if (!enciphered)
        return {};
    auto plain = Cipher::DecryptTripleDes(AsBytes(r4), *enciphered);
    if (!plain)
        return {};
    return std::string(AsText(*plain));
}
