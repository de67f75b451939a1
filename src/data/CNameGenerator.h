#pragma once
#include <cstdint>
#include <string>

// Names for players who have none yet.
class CNameGenerator {
public:
    static void Read();                        // the lists, for whoever needs names on a thread that reads no content
    static std::string GetName();              // "GrimHunter042", at most 24 letters
    static std::string GetName(uint32_t dice); // always the same for the same dice
};
