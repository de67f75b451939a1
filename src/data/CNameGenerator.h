#pragma once
#include <cstdint>
#include <string>

// Random names for new players.
class CNameGenerator {
public:
    static void Read();                          // loads the names, for threads that must not load content
    static std::string GetName();                // "GrimHunter042", at most 24 characters
    static std::string GetName(uint32_t random); // always the same for the same number
};
