#include "platform/services/SignedText.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Secret.h"

static Bytes SignatureOf(std::string_view text, std::string_view secretName) {
    return Cipher::Sign(AsBytes(Secret(secretName, 48)), AsBytes(text));
}

std::string SignedText::Sign(std::string_view text, std::string_view secretName) {
    return Cipher::ToBase64(AsBytes(text)) + "." + Cipher::ToBase64(SignatureOf(text, secretName));
}

std::optional<std::string> SignedText::Read(std::string_view signedText, std::string_view secretName) {
    size_t dot = signedText.find('.');
    if (dot == signedText.npos)
        return std::nullopt;
    auto bytes = Cipher::FromBase64(signedText.substr(0, dot));
    auto signature = Cipher::FromBase64(signedText.substr(dot + 1));
    if (!bytes || !signature || !Cipher::AreEqual(*signature, SignatureOf(AsText(*bytes), secretName)))
        return std::nullopt;
    return std::string(AsText(*bytes));
}
