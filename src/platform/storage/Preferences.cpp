/*
 * Keeps the settings of the current data folder in memory and saves them as one JSON file. Each
 * function goes through Current, which reads the file at first use and again after the folder has
 * changed. Setters change the memory and call Changed, which plans FlushLater on the main thread;
 * that one hands the finished text to the worker. Flush waits for the worker and then writes
 * whatever is still unsaved.
 */
#include "platform/storage/Preferences.h"
#include "platform/core/OrderedMap.h"
#include "platform/core/Threads.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include <atomic>

namespace {
struct SPreferences {
    DESCRIBED(SPreferences)
    OrderedMap<std::string, std::string> texts;
    OrderedMap<std::string, int> numbers;
};

DESCRIBE(SPreferences)
    FIELDS(texts, numbers)
END

struct Stored {
    std::string path; // the file that was read; after SetDataFolder it is another one
    SPreferences values = {};
    bool isChanged = false;
    bool isFlushPlanned = false;
    bool isLocked = false; // the file couldn't be read, so it must not be overwritten
};

std::string Path() { return Files::DataFolder() + "/preferences.json"; }

Stored& Current() {
    static Stored stored;
    std::string path = Path();
    if (stored.path == path)
        return stored;
    // Queued writes must land first: going from one folder to another and back could otherwise
    // read a file that is about to be replaced.
    Threads::WaitForOrderedWork();
    stored = {path};
    SPreferences read;
    bool isWhole = false;
    stored.isLocked = !Files::ReadOrMoveAside(
        path, [&](std::string_view text, std::string& why) { return isWhole = Json::Fill(read, text, &why); });
    // A text with an error may have filled some of the fields, so it is dropped as a whole.
    if (isWhole)
        stored.values = std::move(read);
    return stored;
}

std::atomic<bool> isRefused = false; // a write on the worker thread failed

void FlushLater() {
    Stored& stored = Current();
    stored.isFlushPlanned = false;
    // The mark is cleared before the write has succeeded. If the write fails, isRefused lets Flush
    // set it again.
    if (stored.isLocked || !std::exchange(stored.isChanged, false))
        return;
    // Path and text are copied into the task, so the worker never reads values that change
    // meanwhile.
    Threads::RunInOrder([path = stored.path, text = Json::Write(stored.values)] {
        if (!Files::WritePrivate(path, AsBytes(text)))
            isRefused = true;
    });
}

bool Changed(Stored& stored) {
    stored.isChanged = true;
    // Only the first change plans a flush: ten calls of SetInt before it runs cause one write.
    if (!std::exchange(stored.isFlushPlanned, true))
        Threads::RunOnMainThread(FlushLater);
    return !stored.isLocked;
}
} // namespace

bool Preferences::SetText(std::string_view key, std::string_view text) {
    Stored& stored = Current();
    // A key has either a text or a number, so setting one removes the other.
    stored.values.numbers.Remove(key);
    stored.values.texts.Set(std::string(key), std::string(text));
    return Changed(stored);
}

bool Preferences::SetInt(std::string_view key, int value) {
    Stored& stored = Current();
    stored.values.texts.Remove(key);
    stored.values.numbers.Set(std::string(key), value);
    return Changed(stored);
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) {
    const std::string* text = Current().values.texts.Find(key);
    return text ? *text : std::string(fallback);
}

int Preferences::GetInt(std::string_view key, int fallback) {
    const int* value = Current().values.numbers.Find(key);
    return value ? *value : fallback;
}

bool Preferences::Has(std::string_view key) {
    return Current().values.texts.Has(key) || Current().values.numbers.Has(key);
}

void Preferences::Remove(std::string_view key) {
    Stored& stored = Current();
    const bool hadText = stored.values.texts.Remove(key);
    // The removal stands left of the ||, which would otherwise skip it after a text was found.
    if (stored.values.numbers.Remove(key) || hadText)
        Changed(stored);
}

void Preferences::Clear(std::span<const std::string_view> except) {
    const SPreferences old = std::exchange(Current().values, {});
    for (std::string_view key : except) {
        if (const std::string* text = old.texts.Find(key))
            SetText(key, *text);
        else if (const int* number = old.numbers.Find(key))
            SetInt(key, *number);
    }
    // Needed if none of the excepted keys exists, since no setter has then reported the change.
    Changed(Current());
}

bool Preferences::Flush() {
    Stored& stored = Current();
    // Without waiting, an older queued text could overwrite this one, and isRefused could still
    // change.
    Threads::WaitForOrderedWork();
    if (isRefused.exchange(false))
        stored.isChanged = true;
    if (!stored.isChanged)
        return true;
    if (stored.isLocked || !Files::WritePrivate(stored.path, AsBytes(Json::Write(stored.values))))
        return false;
    stored.isChanged = false;
    return true;
}
