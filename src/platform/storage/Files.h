#pragma once
#include "platform/storage/Bytes.h"
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

// Reads and writes files. Callable from any thread.
namespace Files {

std::string DataFolder();    // the player's files
std::string PackageFolder(); // files that come with the game; read only
// For programs at their start, and for tests.
void SetDataFolder(std::string_view folder);
void SetPackageFolder(std::string_view folder);

std::optional<Bytes> Read(std::string_view path); // none if it is missing or unreadable
// For files that can't be replaced: keys, preferences, purchases. If `understand` returns false, the file is renamed
// and kept. Returns false if the file may exist but can't be read at the moment; then it must not be overwritten.
bool ReadOrMoveAside(std::string_view path,
                     const std::function<bool(std::string_view text, std::string& why)>& understand);
// Writes to a new file, flushes it and renames it, so that after a crash either the old or the new version is complete.
// Creates missing folders. Writes through links, devices and pipes instead of replacing them.
bool Write(std::string_view path, std::span<const uint8_t> bytes);
bool WritePrivate(std::string_view path, std::span<const uint8_t> bytes); // readable only by this user
// The same for a new file in an existing folder. An existing file stays unchanged.
bool CreatePrivate(std::string_view path, std::span<const uint8_t> bytes);
bool Append(std::string_view path, std::string_view line, size_t limit); // beyond `limit` bytes it starts a new file

std::string FollowLinks(std::string_view path); // the target may be missing
bool Exists(std::string_view path);
bool Remove(std::string_view path);
bool MakeFolder(std::string_view path);  // also creates its parents; true if it already exists
bool IsPlainName(std::string_view name); // contains no separator and no ".."

} // namespace Files
