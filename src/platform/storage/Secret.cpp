#include "platform/storage/Secret.h"
#include "platform/core/OrderedMap.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include <fcntl.h>
#include <mutex>
#include <sys/file.h>
#include <unistd.h>

namespace {
using Secrets = OrderedMap<std::string, std::string>;

std::mutex mutex;
std::string folderOfKnown;
Secrets known;

// The game and its local server may both come first.
class ProcessLock {
public:
    explicit ProcessLock(const std::string& path) : file(::open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {
        if (file >= 0)
            ::flock(file, LOCK_EX);
    }
    ProcessLock(const ProcessLock&) = delete;
    ~ProcessLock() {
        if (file >= 0)
            ::close(file);
    }

private:
    int file;
};

std::string MakeText(int length) {
    static constexpr std::string_view characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    while (text.size() < static_cast<size_t>(length))
        for (uint8_t byte : Cipher::Random(length))
            if (byte < 248 && text.size() < static_cast<size_t>(length)) // 4 x 62: each character is equally likely
                text += characters[byte % characters.size()];
    return text;
}
} // namespace

std::string Secret(std::string_view name, int length) {
    std::lock_guard lock(mutex);
    std::string folder = Files::DataFolder();
    if (folder != folderOfKnown) {
        folderOfKnown = folder;
        known.Clear();
    }
    auto isFitting = [&](const std::string* text) { return text && text->size() == static_cast<size_t>(length); };
    if (const std::string* text = known.Find(name); isFitting(text))
        return *text;

    Files::MakeFolder(folder);
    ProcessLock processLock(folder + "/secrets.lock");
    std::string path = folder + "/secrets.json";
    Secrets read;
    bool isWhole = false;
    // New keys would lock the player out of his account and his saved run.
    if (!Files::ReadKept(path, [&](std::string_view text, std::string& why) {
            why = "the keys in it cannot be told"; // what is wrong with its text would show parts of them
            return isWhole = Json::Fill(read, text);
        }))
        throw UnreadableSecrets("The keys of this installation cannot be read now: " + path);
    if (isWhole)
        known = std::move(read);
    if (const std::string* text = known.Find(name); isFitting(text))
        return *text;
    std::string made = MakeText(length);
    known.Set(std::string(name), made);
    Files::WritePrivate(path, AsBytes(Json::Write(known)));
    return made;
}
