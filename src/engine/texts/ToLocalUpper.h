#pragma once
#include <string>
#include <string_view>

std::string ToLocalUpper(std::string_view text); // as the player's language writes them
