#pragma once
#include <string>

// Names for players who have none yet.
class CNameGenerator {
public:
    static std::string GetName(); // "GrimHunter042", at most 24 letters
};
