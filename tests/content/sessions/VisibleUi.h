#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <string_view>
#include <vector>

enum class EAbilityId : int32_t;

// A button as a player sees it.
struct SVisibleButton {
    Vec2 position;     // in screen pixels
    float width = 0;   // as a fraction of the screen width
    std::string words; // without countdowns; name of the image if there is no text
    bool hasBadge = false;
    bool isFullCrate = false;
    bool isOpenPage = false; // the button of the current page
    bool offersAd = false;
    bool hasPrice = false;      // in a currency of the game
    EAbilityId ability{};       // offered in a run
    bool isSpinning = false;    // the ability can't be chosen yet
    bool looksRefused = false;  // its text is red or pale
    bool isSkillOrPerk = false; // buys one
    bool isItem = false;
    bool isWorn = false;
    bool isSlotToFill = false; // a slot for the item that is being equipped
    bool canUpgrade = false;   // its upgrade arrow pulses
    bool isBetter = false;     // than the equipped item, by the numbers on both
    bool isPromising = false;  // would be better with all parts, or its upgrade is cheap
    int power = 0;             // the number on the item

    bool CostsMoney() const; // real money: "4.99 EUR"
};

namespace VisibleUi {
constexpr const char* light = "the light"; // text of whatever a tutorial highlights
std::vector<SVisibleButton> Buttons();     // everything that can be clicked
std::string Words();                       // all visible texts, and the number of visible images
std::string WithoutCountdowns(std::string_view words);
} // namespace VisibleUi
