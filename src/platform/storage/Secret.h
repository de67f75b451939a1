#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

// The file stands there, but can't be read at this moment: then no keys are made in their place.
struct UnreadableSecrets : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A key of this installation: letters and digits, made at its first use and kept in a file that only this user can
// read. The local game server reads the same file. Any thread.
std::string Secret(std::string_view name, int length);
