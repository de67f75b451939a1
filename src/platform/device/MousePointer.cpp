#include "platform/device/MousePointer.h"
#include "platform/device/Input.h"

namespace {
struct {
    SDL_MouseButtonEvent press;
    Vec2 position;              // the last known one
    Vec2 step;                  // its last movement
    Vec2 unbounded;             // where it would be if it had never been set back
    std::optional<Vec2> middle; // to where it was set back, until it moves on from there
} pointer;

SDL_Window* PressedWindow() { return SDL_GetWindowFromID(pointer.press.windowID); }

bool IsPointerHeld() { return SDL_ShowCursor(SDL_QUERY) == SDL_DISABLE; }

Vec2 ToVector(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }

// The part of the window that is on the screen, relative to the window.
SDL_Rect VisiblePart() {
    SDL_Rect window{0, 0, 1, 1}, screen{0, 0, 0, 0}, visible;
    SDL_GetWindowSize(PressedWindow(), &window.w, &window.h);
    SDL_GetWindowPosition(PressedWindow(), &window.x, &window.y);
    SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(PressedWindow()), &screen);
    if (!SDL_IntersectRect(&window, &screen, &visible))
        visible = window;
    return {visible.x - window.x, visible.y - window.y, visible.w, visible.h};
}
} // namespace

void MousePointer::OnPress(const SDL_MouseButtonEvent& event) {
    const Vec2 position = ToVector(event.x, event.y);
    pointer = {event, position, {}, position, {}};
}

void MousePointer::OnRelease() { SDL_SetWindowMouseGrab(PressedWindow(), SDL_FALSE); }

Vec2 MousePointer::Follow(const SDL_MouseMotionEvent& event) {
    const Vec2 position = ToVector(event.x, event.y);
    if (position == pointer.middle) // reported by SDL 2, but not by SDL 3
        return pointer.unbounded;
    // Events from before it was set back may follow, and devices with absolute positions undo it. So find out whether
    // this movement began in the middle or at the last position. Compare its estimated start, not its end: a fast mouse
    // may have moved from the middle almost to its last position.
    const Vec2 start = position - pointer.step / 2; // assumes half the speed of the last movement
    if (pointer.middle && Distance(start, *pointer.middle) < Distance(start, pointer.position)) {
        pointer.position = *pointer.middle;
        pointer.middle.reset();
    }
    pointer.step = position - std::exchange(pointer.position, position);
    return pointer.unbounded += pointer.step;
}

void MousePointer::SetBack() {
    if (!PressedWindow() || !IsPointerHeld() || pointer.middle)
        return;
    const SDL_Rect area = VisiblePart();
    const Vec2 middle = ToVector(area.x + area.w / 2, area.y + area.h / 2);
    if (Distance(pointer.position, middle) < static_cast<float>(std::min(area.w, area.h)) / 3)
        return;
    pointer.middle = middle;
    SDL_WarpMouseInWindow(PressedWindow(), static_cast<int>(middle.x), static_cast<int>(middle.y));
}

void Input::HoldMousePointer(bool held) {
    SDL_Window* window = PressedWindow();
    if (!window || held == IsPointerHeld())
        return;
    pointer.unbounded = pointer.position;
    pointer.middle.reset();
    if (!held && !IsMouseHeld())
        SDL_WarpMouseInWindow(window, pointer.press.x, pointer.press.y);
    SDL_ShowCursor(held ? SDL_DISABLE : SDL_ENABLE);
    if (!held)
        return;
    MousePointer::SetBack();
    // Keep the pointer in the window, because Wayland can't set it back from outside. X11 can, and there the window's
    // edge would stop devices with absolute positions, as in virtual machines.
    if (std::string_view(SDL_GetCurrentVideoDriver()) != "x11")
        SDL_SetWindowMouseGrab(window, SDL_TRUE);
}
