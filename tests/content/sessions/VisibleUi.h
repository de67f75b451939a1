#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <string_view>
#include <vector>

// What a person sees of the interface.
struct SSeenButton {
    Vec2 place;          // in pixels of the screen
    float width = 0;     // of the screen's
    std::string words;   // or the name of its picture; a time that runs down isn't among them
    bool shines = false; // a badge calls him there
    bool hops = false;   // a full crate
    bool isOpen = false; // the door of the page that he looks at
    bool promisesAd = false;
    bool refuses = false;  // its words are red or pale
    bool isLesson = false; // the price of a skill or a perk
    bool isThing = false;  // of the gear
    bool isWorn = false;
    bool isOffered = false;   // a place for the thing that he puts on
    bool canGrow = false;     // its arrow beats
    bool isBetter = false;    // than what is worn in its place, by the numbers on both
    bool isPromising = false; // would be better with all its parts, or costs hardly anything
    int power = 0;            // the number on it

    bool CostsMoney() const; // real one: "4.99 EUR"
};

namespace VisibleUi {
constexpr const char* light = "the light"; // the words on whatever a lesson points at
std::vector<SSeenButton> Buttons();        // whatever would hear a tap
std::string Words();                       // all that stand on the screen, and the number of pictures
std::string WithoutClocks(std::string_view words);
} // namespace VisibleUi
