#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <string_view>
#include <vector>

// A button as a player sees it.
struct SSeenButton {
    Vec2 place;          // in screen pixels
    float width = 0;     // as a fraction of the screen's
    std::string words;   // without countdowns; name of the image if there is no text
    bool shines = false; // has a badge
    bool hops = false;   // a full crate, which hops
    bool isOpen = false; // button of the page that is open
    bool promisesAd = false;
    bool refuses = false;  // its text is red or pale
    bool isLesson = false; // price of a skill or perk
    bool isThing = false;  // an item
    bool isWorn = false;
    bool isOffered = false;   // a slot for the item that is being equipped
    bool canGrow = false;     // its upgrade arrow pulses
    bool isBetter = false;    // than the equipped item, by the numbers on both
    bool isPromising = false; // would be better with all parts, or its upgrade is cheap
    int power = 0;            // the number on the item

    bool CostsMoney() const; // real money: "4.99 EUR"
};

namespace VisibleUi {
constexpr const char* light = "the light"; // text of whatever a tutorial highlights
std::vector<SSeenButton> Buttons();        // everything that can be clicked
std::string Words();                       // all visible texts, and the number of visible images
std::string WithoutClocks(std::string_view words);
} // namespace VisibleUi
