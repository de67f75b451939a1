#include "net/wire/CClientCrypt.h"
#include "platform/storage/Cipher.h"
#include "platform/text/Text.h"

CClientCrypt::CClientCrypt(std::string pR1, std::string pR2, std::string pR3, std::string pR4)
    : r1(std::move(pR1)), r2(std::move(pR2)), r3(std::move(pR3)), r4(std::move(pR4)) {}

std::optional<std::string> CClientCrypt::GetCrypted(std::string_view pStr) const {
    auto enciphered = Cipher::EncryptAes(AsBytes(r1), AsBytes(r2), AsBytes(pStr), Padding::Zero);
    if (!enciphered)
        return {};
    return Cipher::ToBase64(*enciphered) + r3;
}

std::optional<std::string> CClientCrypt::GetDecrypted(std::string_view pStr) const {
    size_t suffix = Length(r1);
    if (pStr.size() < suffix)
        return {};
    auto enciphered = Cipher::FromBase64(pStr.substr(0, pStr.size() - suffix));
    if (!enciphered)
        return {};
    auto plain = Cipher::DecryptTripleDes(AsBytes(r4), *enciphered);
    if (!plain)
        return {};
    return std::string(AsText(*plain));
}
