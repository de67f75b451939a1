#pragma once
#include "platform/storage/Bytes.h"
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

// Files that outlive the program. Any thread.
namespace Files {

std::string DataFolder();    // private and lasting
std::string PackageFolder(); // shipped with the game, read only
// By programs at their start, and by tests.
void SetDataFolder(std::string_view folder);
void SetPackageFolder(std::string_view folder);

std::optional<Bytes> Read(std::string_view path); // none: missing, or not readable
// For what nobody could replace: keys, preferences, purchases. A file that `understand` refuses is moved aside, with
// its time in its name. False: it may stand there, but cannot be read at this moment; then nothing may be written over
// it.
bool ReadOrMoveAside(std::string_view path,
                     const std::function<bool(std::string_view text, std::string& why)>& understand);
// Written beside the old file, flushed, and moved over it: whatever happens, one of the two stands whole.
// A missing folder is made. A link stays one, and so do a device and a pipe.
bool Write(std::string_view path, std::span<const uint8_t> bytes);
bool WritePrivate(std::string_view path, std::span<const uint8_t> bytes); // nobody but this user can read it
bool Append(std::string_view path, std::string_view line, size_t limit);  // beyond the limit a new file begins

bool Exists(std::string_view path);
bool Remove(std::string_view path);
bool MakeFolder(std::string_view path);  // with those above it; true when it stands already
bool IsPlainName(std::string_view name); // no separator, no ".."

} // namespace Files
