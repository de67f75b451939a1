#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

// The file stands there, but can't be read at this moment: then no keys are made in their place.
struct UnreadableSecrets : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A key of this installation: letters and digits, made at its first use and kept where only this user can read it.
// Those that a game shares with its server lie in a file of their own, `server-keys.json`: whoever plays on another
// server has a copy of that one's. Raises DiskFull where they can't be kept. Any thread.
std::string Secret(std::string_view name, int length);
