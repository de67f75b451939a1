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
    bool promisesAd = false;
    bool isThing = false;  // of the gear
    bool canGrow = false;  // its bar is full
    bool isBetter = false; // than what is worn in its place, by the numbers on both

    bool CostsMoney() const; // real one: "4.99 EUR"
};

namespace Sight {
constexpr const char* light = "the light"; // the words on whatever a lesson points at
std::vector<SSeenButton> Buttons();        // whatever would hear a tap
std::string Words();                       // all that stand on the screen, and the number of pictures
} // namespace Sight
