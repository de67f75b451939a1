/*
 * Turns events, which can arrive at any time, into a state that stays the same for a whole frame.
 * The functions of InputEvents collect into `pending` and the `new...` fields, and Sample moves
 * these to the fields that Input reads. Held keys and buttons are the exception: they change at
 * once.
 */
#include "platform/device/Input.h"
#include "platform/device/Device.h"
#include "platform/device/InputEvents.h"
#include "platform/text/Text.h"
#include <bitset>

namespace {
constexpr int keyCount = 64;
constexpr int buttonCount = 8;

struct State {
    std::vector<Touch> touches;
    std::vector<Touch> pending; // events not yet shown in any frame
    std::bitset<keyCount> held, pressed, newlyPressed;
    std::bitset<buttonCount> buttons, clicked, newlyClicked;
    MouseWheel wheel, newWheel;
    std::string typed, newlyTyped;
};
State state;

Touch* Find(int finger) { return FindIn(state.touches, finger, &Touch::finger); }

// A frame shows only one phase of each finger, so that a tap shorter than a frame still has a beginning and an end.
// Consecutive moves are merged.
void ShowTouches() {
    // A finished touch has been shown for one frame by now. It must go before the events are read,
    // so that the same finger can begin again.
    std::erase_if(state.touches, [](const Touch& touch) { return IsOver(touch.phase); });
    for (Touch& touch : state.touches)
        touch.phase = TouchPhase::Still;

    std::vector<Touch> remaining;
    uint32_t changed = 0, blocked = 0;
    // If Began, Moved, Moved and Ended arrive together, the first frame shows Began, the second
    // the last Moved, and the third Ended.
    for (const Touch& event : state.pending) {
        uint32_t finger = 1u << (event.finger & 31);
        Touch* touch = Find(event.finger);
        if (!touch && event.phase != TouchPhase::Began)
            continue; // the touch was cancelled
        bool joins = touch && touch->phase == TouchPhase::Moved && event.phase == TouchPhase::Moved;
        // Once one event of a finger has to wait, its later ones wait too. Otherwise a move of the
        // next tap could join the current move and overtake the end before it.
        if (blocked & finger || (changed & finger && !joins)) {
            blocked |= finger;
            remaining.push_back(event);
            continue;
        }
        changed |= finger;
        if (touch)
            *touch = event;
        else
            state.touches.push_back(event);
    }
    state.pending.swap(remaining);
}
} // namespace

void InputEvents::AddTouch(int finger, TouchPhase phase, Vec2 position) {
    // ShowTouches keeps one bit per finger in 32 bits.
    if (finger >= 0 && finger < 32)
        state.pending.push_back({finger, position, phase});
}

void InputEvents::AddKey(Key key, bool isDown) {
    size_t index = static_cast<size_t>(key);
    if (index == 0 || index >= keyCount)
        return;
    // Repeated events of a key that is already down don't count as presses. A press stays noted
    // even if the key goes up before the next Sample.
    if (isDown && !state.held[index])
        state.newlyPressed.set(index);
    state.held[index] = isDown;
}

void InputEvents::AddMouseButton(int button, bool isDown) {
    if (button < 0 || button >= buttonCount)
        return;
    if (isDown)
        state.newlyClicked.set(button);
    state.buttons[button] = isDown;
}

void InputEvents::AddWheel(Vec2 position, float notches) {
    // Notches add up until the next frame, and the latest position counts: 1 and then 0.5 give
    // 1.5.
    state.newWheel = {position, state.newWheel.notches + notches};
}

void InputEvents::AddText(std::string_view text) { state.newlyTyped += text; }

void InputEvents::Forget() { state = {}; }

void InputEvents::Sample() {
    ShowTouches();
    state.pressed = std::exchange(state.newlyPressed, {});
    state.clicked = std::exchange(state.newlyClicked, {});
    state.wheel = std::exchange(state.newWheel, {});
    state.typed.swap(state.newlyTyped);
    state.newlyTyped.clear();
}

float Input::Axis(std::string_view name) {
    auto axis = [](Key low, Key lowToo, Key high, Key highToo) {
        auto held = [](Key key) { return state.held[static_cast<size_t>(key)]; };
        // Two keys for the same direction count once, and opposite ones cancel out: Left, A and D
        // give 1 - 1 = 0.
        return static_cast<float>(held(high) || held(highToo)) - static_cast<float>(held(low) || held(lowToo));
    };
    if (name == "Horizontal")
        return axis(Key::Left, Key::A, Key::Right, Key::D);
    if (name == "Vertical")
        return axis(Key::Down, Key::S, Key::Up, Key::W);
    return 0;
}

bool Input::Pressed(Key key) {
    size_t index = static_cast<size_t>(key);
    return index < keyCount && state.pressed[index];
}

bool Input::AnyPressed() {
    return state.pressed.any() || state.clicked.any() || Contains(state.touches, TouchPhase::Began, &Touch::phase);
}

bool Input::IsMouseHeld() { return state.buttons[0] || state.clicked[0]; }

int Input::TouchCount() { return static_cast<int>(state.touches.size()); }

Touch Input::GetTouch(int index) {
    if (index < 0 || index >= TouchCount())
        throw IndexOutOfRange("touch " + ToText(index));
    return state.touches[index];
}

Touch Input::LatestOf(Touch touch) {
    // `pending` holds both the events that ShowTouches put off and those that came since. After
    // the end of the touch, the finger's next tap is ignored.
    for (const Touch& event : state.pending)
        if (event.finger == touch.finger && !IsOver(touch.phase))
            touch = event;
    return touch;
}

MouseWheel Input::GetWheel() { return state.wheel; }

// The view is valid only until the next Sample or Forget, which change the text.
std::string_view Input::Typed() { return state.typed; }
