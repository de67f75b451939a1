/*
 * Turns a text into an encrypted file and back. Saving queues encryption and writing as ordered
 * background work; the readers take their path from FullPath, which waits for that work, so a load
 * sees an earlier save. The file holds its total length, a tag byte, the length of the
 * initialization vector's text, that text and the enciphered text, both in Base64.
 */
#include "run/CSaveGameHandler.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/Secret.h"
#include <cstring>

namespace {
constexpr uint8_t formatTag = 14;
constexpr size_t headerSize = 9; // file length, tag, length of the initialization vector's text

// Takes at most 32 bytes of the password, so the key has the same size for a password of any
// length.
Bytes KeyOf(std::string_view password) {
    Bytes key(32);
    std::copy_n(password.begin(), std::min(password.size(), key.size()), key.begin());
    return key;
}

// Copies the bytes because an offset such as 5 isn't aligned for an int. The caller must have
// checked that four bytes exist there.
int32_t ReadInt(const Bytes& file, size_t offset) {
    int32_t number = 0;
    std::memcpy(&number, file.data() + offset, sizeof number);
    return number;
}
} // namespace

static std::string Password() { return Secret("save", 32); }
static std::string PathOf(std::string_view name) { return Files::DataFolder() + "/save/" + std::string(name); }

std::string CSaveGameHandler::FullPath(std::string_view name) {
    Threads::WaitForOrderedWork();
    return PathOf(name);
}

void CSaveGameHandler::Prepare() { Encrypt("{}", Password()); }

CSaveGameHandler::AESEncryptedText CSaveGameHandler::Encrypt(std::string_view plainText, std::string_view password) {
    // A new vector per call makes equal texts encrypt differently. It is stored with the text
    // because decryption needs it.
    Bytes iv = Cipher::Random(16);
    // A failure becomes an empty text, which Write recognizes: padding makes even an empty input
    // yield a full block.
    Bytes enciphered = Cipher::EncryptAes(KeyOf(password), iv, AsBytes(plainText), Padding::Pkcs7).value_or(Bytes());
    return {Cipher::ToBase64(iv), Cipher::ToBase64(enciphered)};
}

std::optional<std::string> CSaveGameHandler::Decrypt(const AESEncryptedText& encrypted, std::string_view password) {
    std::optional<Bytes> iv = Cipher::FromBase64(encrypted.iv);
    std::optional<Bytes> enciphered = Cipher::FromBase64(encrypted.encryptedText);
    if (!iv || !enciphered)
        return {};
    std::optional<Bytes> plain = Cipher::DecryptAes(KeyOf(password), *iv, *enciphered, Padding::Pkcs7);
    return plain ? std::optional(std::string(AsText(*plain))) : std::nullopt;
}

static void Write(const CSaveGameHandler::AESEncryptedText& enciphered, const std::string& path) {
    Bytes file;
    auto put = [&](size_t number) {
        auto small = static_cast<int32_t>(number);
        const auto* bytes = reinterpret_cast<const uint8_t*>(&small);
        file.insert(file.end(), bytes, bytes + sizeof small);
    };
    // For the text "{}", the vector and the one padded block take 16 bytes each, 24 characters in
    // Base64, so the length is 9 + 24 + 24 = 57.
    put(headerSize + enciphered.iv.size() + enciphered.encryptedText.size());
    file.push_back(formatTag);
    put(enciphered.iv.size());
    file.insert(file.end(), enciphered.iv.begin(), enciphered.iv.end());
    file.insert(file.end(), enciphered.encryptedText.begin(), enciphered.encryptedText.end());
    // After a failed encryption nothing is written, so an earlier save stays in place.
    if (enciphered.encryptedText.empty() || !Files::Write(path, file))
        Log::Error("Cannot write the save " + path);
}

void CSaveGameHandler::SaveText(std::string text, std::string_view name) {
    // Uses PathOf, since FullPath would block until the queue is empty. The task owns its copies
    // because the name is only a view.
    Threads::RunInOrder(
        [text = std::move(text), path = PathOf(name), password = Password()] { Write(Encrypt(text, password), path); });
}

std::optional<std::string> CSaveGameHandler::LoadText(std::string_view name) {
    std::optional<Bytes> file = Files::Read(FullPath(name));
    if (!file || file->size() < headerSize)
        return {};
    int32_t ivSize = ReadInt(*file, 5);
    // The length comes from the file, so it must fit into what follows the header. The subtraction
    // can't wrap after the size check above.
    if (ivSize < 0 || static_cast<size_t>(ivSize) > file->size() - headerSize)
        return {};
    std::string_view text = AsText(*file).substr(headerSize);
    std::string_view iv = text.substr(0, static_cast<size_t>(ivSize));
    return Decrypt({std::string(iv), std::string(text.substr(iv.size()))}, Password());
}

void CSaveGameHandler::ReportLoss(std::string_view name) {
    Log::Error("The save " + std::string(name) + (Files::Exists(FullPath(name)) ? " is damaged" : " is missing"));
}

bool CSaveGameHandler::IsSaveValid(std::string_view name) {
    std::optional<Bytes> file = Files::Read(FullPath(name));
    if (!file)
        return false;
    // The size is tested first, so that the length and the tag can be read. A truncated file no
    // longer matches its stored length.
    if (file->size() >= headerSize && ReadInt(*file, 0) == static_cast<int32_t>(file->size()) &&
        (*file)[4] == formatTag)
        if (std::optional<std::string> text = LoadText(name); text && Json::IsObject(*text))
            return true;
    Log::Error("Save file exists, but is corrupted");
    return false;
}

void CSaveGameHandler::DeleteSave(std::string_view name) {
    if (Files::Exists(FullPath(name)) && !Files::Remove(FullPath(name)))
        Log::Error("Cannot delete the save " + std::string(name));
}

void CSaveGameHandler::Quarantine(std::string_view name, std::string_view reason) {
    // The check rejects whatever it is given, so that the file is moved aside with this reason.
    Files::ReadOrMoveAside(FullPath(name), [reason](std::string_view, std::string& why) {
        why = reason;
        return false;
    });
}
