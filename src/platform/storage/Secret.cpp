#include "platform/storage/Secret.h"
#include "platform/core/OrderedMap.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/FreeSpace.h"
#include "platform/storage/Json.h"
#include <fcntl.h>
#include <mutex>
#include <sys/file.h>
#include <unistd.h>

namespace {
using Secrets = OrderedMap<std::string, std::string>;

// The keys of one file.
struct SSecrets {
    const char* file;
    Secrets known{};

    const std::string* Find(std::string_view name, int length) const {
        const std::string* text = known.Find(name);
        return text && text->size() == static_cast<size_t>(length) ? text : nullptr;
    }
    void Read(const std::string& folder);
    void Keep(const std::string& folder, Secrets more);
};

std::mutex mutex;
std::string folderOfKnown;
SSecrets own{"secrets.json"}, shared{"server-keys.json"};

// Keys for network traffic, store receipts and sign-in. All are created together, so that copying their file once is
// enough.
constexpr struct {
    std::string_view name;
    int length;
} sharedKeys[] = {{"r1", 32}, {"r2", 16}, {"r3", 8}, {"r4", 24}, {"store", 48}, {"sign-in", 48}};

// The game and its local server may both create the keys at the same time.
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
            // 248 = 4 * 62, so that all characters are equally likely
            if (byte < 248 && text.size() < static_cast<size_t>(length))
                text += characters[byte % characters.size()];
    return text;
}

void SSecrets::Read(const std::string& folder) {
    const std::string path = folder + "/" + file;
    Secrets read;
    bool isWhole = false;
    // Creating new keys would lock the player out of the account and the saved run.
    if (!Files::ReadOrMoveAside(path, [&](std::string_view text, std::string& why) {
            why = "its text is invalid"; // a message of the JSON reader could contain parts of the keys
            return isWhole = Json::Fill(read, text);
        }))
        throw UnreadableSecrets("The keys of this installation cannot be read at the moment: " + path);
    if (isWhole)
        known = std::move(read);
}

// Saves before using: nothing may be encrypted with a key that is lost at the next start.
void SSecrets::Keep(const std::string& folder, Secrets more) {
    const std::string path = folder + "/" + file;
    if (!Files::WritePrivate(path, AsBytes(Json::Write(more))))
        throw DiskFull("The keys of this installation cannot be saved: " + path);
    known = std::move(more);
}

// Older installations have all keys in one file.
void MakeShared(const std::string& folder) {
    shared.Read(folder);
    Secrets all = shared.known;
    bool isWhole = true;
    for (const auto& [name, length] : sharedKeys) {
        if (shared.Find(name, length))
            continue;
        const std::string* older = own.Find(name, length);
        all.Set(std::string(name), older ? *older : MakeText(length));
        isWhole = false;
    }
    if (!isWhole)
        shared.Keep(folder, std::move(all));
}

void MakeOwn(const std::string& folder, std::string_view name, int length) {
    // Saved runs originally used a key of the network traffic.
    const std::string* older = name == "save" ? own.Find("r1", length) : nullptr;
    Secrets all = own.known;
    all.Set(std::string(name), older ? *older : MakeText(length));
    own.Keep(folder, std::move(all));
}
} // namespace

std::string Secret(std::string_view name, int length) {
    std::lock_guard lock(mutex);
    std::string folder = Files::DataFolder();
    if (folder != folderOfKnown) {
        folderOfKnown = folder;
        own.known.Clear();
        shared.known.Clear();
    }
    const bool isShared = Contains(sharedKeys, name, [](const auto& key) { return key.name; });
    const SSecrets& secrets = isShared ? shared : own;
    if (const std::string* text = secrets.Find(name, length))
        return *text;

    Files::MakeFolder(folder);
    ProcessLock processLock(folder + "/secrets.lock");
    own.Read(folder);
    if (isShared)
        MakeShared(folder);
    else if (!own.Find(name, length))
        MakeOwn(folder, name, length);
    return secrets.known.At(name);
}
