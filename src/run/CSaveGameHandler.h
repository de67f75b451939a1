#pragma once
#include "platform/storage/Json.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// The enciphered saves: the run that was cut off, and the phone's copy of the account.
class CSaveGameHandler {
public:
    static constexpr std::string_view runName = "save.bin"; // the run that was cut off

    static std::string FullPath(std::string_view name); // nothing is on its way there any more
    // Fetches the key and wakes the cipher: the first time takes longer than a frame of a fight may.
    static void Prepare();

    // Reaches the disk beside the next frames, and before the game is put aside.
    template <class T> static void Save(const T& data, std::string_view name) { SaveText(Json::Write(data), name); }
    // Null, and a line in the log, for a missing or damaged file.
    template <class T> static std::unique_ptr<T> Load(std::string_view name) {
        std::optional<std::string> text = LoadText(name);
        auto data = std::make_unique<T>();
        if (text && Json::Fill(*data, *text))
            return data;
        ReportLoss(name);
        return nullptr;
    }
    static bool IsSaveValid(std::string_view name);
    static void DeleteSave(std::string_view name);
    static void Quarantine(std::string_view name, std::string_view reason); // beside itself, for whoever looks into it

    struct AESEncryptedText {
        std::string iv, encryptedText; // Base64
    };
    static AESEncryptedText Encrypt(std::string_view plainText, std::string_view password);
    static std::optional<std::string> Decrypt(const AESEncryptedText& encrypted, std::string_view password);

private:
    static void SaveText(std::string text, std::string_view name);
    static std::optional<std::string> LoadText(std::string_view name); // silent
    static void ReportLoss(std::string_view name);                     // without quoting what was read
};
