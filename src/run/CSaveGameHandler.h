#pragma once
#include "platform/storage/Json.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// Encrypted saves: the interrupted run, and the local copy of the account.
class CSaveGameHandler {
public:
    static constexpr std::string_view runName = "save.bin"; // the interrupted run

    static std::string FullPath(std::string_view name); // waits for pending writes to this file
    // Loads the key and initializes the cipher. The first time is too slow for a frame of a fight.
    static void Prepare();

    // Written in the background, but always before the app is suspended.
    template <class T> static void Save(const T& data, std::string_view name) { SaveText(Json::Write(data), name); }
    // Null if the file is missing or damaged; this is logged.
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
    // moves it aside, so that it can be analysed
    static void Quarantine(std::string_view name, std::string_view reason);

    struct AESEncryptedText {
        std::string iv, encryptedText; // Base64
    };
    static AESEncryptedText Encrypt(std::string_view plainText, std::string_view password);
    static std::optional<std::string> Decrypt(const AESEncryptedText& encrypted, std::string_view password);

private:
    static void SaveText(std::string text, std::string_view name);
    static std::optional<std::string> LoadText(std::string_view name); // logs nothing
    static void ReportLoss(std::string_view name);                     // without logging the content
};
