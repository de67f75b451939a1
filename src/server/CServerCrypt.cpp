/*
 * Encrypts with Triple DES and decrypts with AES, each with its own key, so neither method can
 * read the other's output.
 */
#include "server/CServerCrypt.h"
#include "platform/storage/Cipher.h"
#include "platform/text/Text.h"

std::optional<std::string> CServerCrypt::GetCrypted(std::string_view str) const {
    auto enciphered = Cipher::EncryptTripleDes(AsBytes(keys.r4), AsBytes(str));
    if (!enciphered)
        return {};
    return Cipher::ToBase64(*enciphered) + std::string(static_cast<size_t>(Length(keys.r1)), '0');
}

std::optional<std::string> CServerCrypt::GetDecrypted(std::string_view str) const {
    if (!str.ends_with(keys.r3))
        return {};
    auto enciphered = Cipher::FromBase64(str.substr(0, str.size() - keys.r3.size()));
    if (!enciphered)
        return {};
    auto plain = Cipher::DecryptAes(AsBytes(keys.r1), AsBytes(keys.r2), *enciphered, Padding::Zero);
    if (!plain)
        return {};
    std::string text(AsText(*plain));
    // Text of zeros only gives npos, and npos + 1 is 0, so the result is empty. Zeros at the end
    // of the real text are lost too.
    text.resize(text.find_last_not_of('\0') + 1); // padding of the last block
    return text;
}
