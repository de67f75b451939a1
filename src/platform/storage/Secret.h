#pragma once
#include <string>
#include <string_view>

// A key of this installation: letters and digits, made at its first use and kept in a file that only this user can
// read. The local game server reads the same file. Any thread.
std::string Secret(std::string_view name, int length);
