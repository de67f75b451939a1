#pragma once
#include <string>
#include <string_view>

std::string ToLocalUpper(std::string_view text); // by the rules of the selected language
