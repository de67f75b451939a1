#include "platform/device/MousePointer.h"
#include "platform/device/Input.h"

namespace {
struct {
    SDL_MouseButtonEvent press;
    Vec2 position; // the last known one
    Vec2 middle;   // where it was set back to
    Vec2 jump;     // by which it was set back last
    Vec2 jumps;    // all since the press, in total
} pointer;

SDL_Window* PressedWindow() { return SDL_GetWindowFromID(pointer.press.windowID); }

bool IsPointerHeld() { return SDL_ShowCursor(SDL_QUERY) == SDL_DISABLE; }

Vec2 ToVector(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }
} // namespace

void MousePointer::OnPress(const SDL_MouseButtonEvent& event) {
    pointer = {event, ToVector(event.x, event.y), {}, {}, {}};
}

void MousePointer::OnRelease() { SDL_SetWindowMouseGrab(PressedWindow(), SDL_FALSE); }

Vec2 MousePointer::Follow(const SDL_MouseMotionEvent& event) {
    const Vec2 last = std::exchange(pointer.position, ToVector(event.x, event.y));
    // An event from before the jump may follow it, and devices with absolute positions undo it.
    if ((last == pointer.middle || pointer.position == pointer.middle) &&
        Distance(pointer.position - last, -pointer.jump) < Length(pointer.jump) / 4) {
        pointer.jump = -pointer.jump;
        pointer.jumps += pointer.jump;
    }
    return pointer.position - pointer.jumps;
}

void MousePointer::SetBack() {
    SDL_Window* window = PressedWindow();
    if (!window || !IsPointerHeld())
        return;
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    const Vec2 position = pointer.position, last = ToVector(width - 1, height - 1);
    if (position.x > 0 && position.y > 0 && position.x < last.x && position.y < last.y)
        return;
    pointer.position = pointer.middle = ToVector(width / 2, height / 2);
    pointer.jump = pointer.middle - position;
    pointer.jumps += pointer.jump;
    SDL_WarpMouseInWindow(window, width / 2, height / 2);
}

void Input::HoldMousePointer(bool held) {
    SDL_Window* window = PressedWindow();
    if (!window || held == IsPointerHeld())
        return;
    pointer.jumps = pointer.jump = {};
    if (!held && !IsMouseHeld())
        SDL_WarpMouseInWindow(window, pointer.press.x, pointer.press.y);
    SDL_ShowCursor(held ? SDL_DISABLE : SDL_ENABLE);
    if (held) // until the button is up; otherwise Wayland compositors let the hidden pointer leave the window
        SDL_SetWindowMouseGrab(window, SDL_TRUE);
}
