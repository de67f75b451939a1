#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <vector>

// What a person sees of the interface.
struct SSeenButton {
    Vec2 place;          // in pixels of the screen
    float width = 0;     // of the screen's
    std::string words;   // or the name of its picture
    bool shines = false; // a badge calls him there
};

namespace Sight {
std::vector<SSeenButton> Buttons(); // whatever would hear a tap
std::string Words();                // all that stand on the screen
} // namespace Sight
