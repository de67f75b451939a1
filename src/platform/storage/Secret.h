#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

// The file with the keys exists, but can't be read at the moment. Creating new keys would make the old data unreadable.
struct UnreadableSecrets : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Returns a key of this installation: random letters and digits, created at its first use and readable only by this
// user. Keys shared with the game server are in their own file, `server-keys.json`, which can be copied to play on
// another server. Throws DiskFull if the key can't be saved. Callable from any thread.
std::string Secret(std::string_view name, int length);
