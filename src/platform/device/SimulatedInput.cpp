/*
 * Passes touches, keys, wheel turns and text on to InputEvents, and plays scripts of timed
 * gestures through the same functions. Play reads a whole script into a list and sets the clock to
 * 0; Advance then moves the clock on and lets the gestures act until they have ended. The last
 * position of each finger is kept, so that Up and Cancel can report it without being given one.
 */
#include "platform/device/SimulatedInput.h"
#include "platform/device/InputEvents.h"
#include "platform/device/Screen.h"
#include "platform/text/Text.h"
#include <sstream>

namespace {
// The window's events use 0 for the mouse and 1 to 8 for touches, so 9 is free.
constexpr int scriptedFinger = 9; // differs from the fingers of a player who joins in

// A key other than None makes it a key gesture; with None it is a touch.
struct Gesture {
    float begin = 0, length = 0;
    Vec2 from, to; // fractions of the screen
    Key key = Key::None;
    bool isDown = false;
};
std::vector<Gesture> gestures;
float played = 0;
std::array<Vec2, 32> positions; // position of each finger

// The mask keeps every number within the array: finger 33 shares the place of finger 1.
Vec2& PositionOf(int finger) { return positions[finger & 31]; }

std::optional<Gesture> ReadGesture(const std::string& line) {
    std::istringstream words(line);
    // Numbers are read with a decimal point, whatever the global locale is.
    words.imbue(std::locale::classic());
    Gesture gesture;
    std::string kind, rest;
    if (!(words >> gesture.begin >> kind))
        return {};
    if (kind == "key") {
        std::string name;
        words >> name;
        std::optional<Key> key = EnumFrom<Key>(name);
        if (!key || *key == Key::None)
            return {};
        gesture.key = *key;
    } else if (kind == "touch" && words >> gesture.from.x >> gesture.from.y) {
        gesture.to = gesture.from;
        // Nothing after the first position means a tap, whose length stays 0. Otherwise all three
        // further numbers must follow.
        if (!(words >> std::ws).eof() && !(words >> gesture.to.x >> gesture.to.y >> gesture.length))
            return {};
    } else {
        return {};
    }
    // A word left over makes the line invalid, as in `3.0 key Escape now`.
    return words >> rest ? std::nullopt : std::optional(gesture);
}

Vec2 InPixels(Vec2 fraction) {
    return fraction * Vec2{static_cast<float>(Screen::Current().width), static_cast<float>(Screen::Current().height)};
}

// Returns true when the gesture has ended.
bool Advance(Gesture& gesture) {
    if (played < gesture.begin)
        return false;
    if (gesture.key != Key::None) {
        SimulatedInput::Press(gesture.key);
        return true;
    }
    // Down and Up never come in the same call, so even a tap lasts until the next one.
    if (!gesture.isDown) {
        SimulatedInput::Down(scriptedFinger, InPixels(gesture.from));
        gesture.isDown = true;
        return false;
    }
    // For a swipe that starts at 2.0 and takes 0.8 seconds, a clock of 2.2 gives 0.25. A length of
    // 0 can't be divided by and counts as complete.
    float progress = gesture.length > 0 ? std::min((played - gesture.begin) / gesture.length, 1.0f) : 1;
    if (gesture.from != gesture.to)
        SimulatedInput::Move(scriptedFinger, InPixels(gesture.from + (gesture.to - gesture.from) * progress));
    if (progress < 1)
        return false;
    SimulatedInput::Up(scriptedFinger);
    return true;
}
} // namespace

void SimulatedInput::Down(int finger, Vec2 position) {
    PositionOf(finger) = position;
    InputEvents::AddTouch(finger, TouchPhase::Began, position);
}

// Touch screens also report changes of the pressure. As movements, they would delay the end of the touch by a frame.
void SimulatedInput::Move(int finger, Vec2 position) {
    if (std::exchange(PositionOf(finger), position) != position)
        InputEvents::AddTouch(finger, TouchPhase::Moved, position);
}

void SimulatedInput::Up(int finger) { InputEvents::AddTouch(finger, TouchPhase::Ended, PositionOf(finger)); }

void SimulatedInput::Cancel(int finger) { InputEvents::AddTouch(finger, TouchPhase::Cancelled, PositionOf(finger)); }

void SimulatedInput::TurnWheel(Vec2 position, float notches) { InputEvents::AddWheel(position, notches); }

void SimulatedInput::Press(Key key) {
    Hold(key, true);
    Hold(key, false);
}

void SimulatedInput::Hold(Key key, bool held) { InputEvents::AddKey(key, held); }

void SimulatedInput::Type(std::string_view text) { InputEvents::AddText(text); }

void SimulatedInput::LiftAll() {
    InputEvents::Forget();
    gestures.clear();
}

bool SimulatedInput::Play(std::string_view text, std::string* why) {
    std::vector<Gesture> read;
    std::istringstream lines{std::string(text)};
    std::string line;
    for (int number = 1; std::getline(lines, line); number++) {
        // Without a `#`, find returns npos, and the minimum leaves the line whole.
        line.resize(std::min(line.find('#'), line.size()));
        if (line.find_first_not_of(" \t\r") == std::string::npos)
            continue;
        std::optional<Gesture> gesture = ReadGesture(line);
        if (!gesture) {
            if (why)
                *why = "line " + ToText(number) +
                       ": expected a time, then `touch X Y`, `touch X Y X Y SECONDS` "
                       "or `key NAME`";
            return false;
        }
        read.push_back(*gesture);
    }
    // Reached only if all lines are valid, so an invalid script leaves the current one running.
    gestures = std::move(read);
    played = 0;
    return true;
}

void SimulatedInput::Advance(float seconds) {
    played += seconds;
    std::erase_if(gestures, [](Gesture& gesture) { return ::Advance(gesture); });
}
