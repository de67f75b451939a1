#include "platform/device/MousePointer.h"
#include "platform/device/Input.h"

namespace {
struct {
    SDL_MouseButtonEvent press;
    Vec2 position;            // the last known one
    Vec2 unbounded;           // the same as if the window had no edges
    Vec2 middle;              // to where it was set back
    std::optional<Vec2> edge; // from where it was set back, while events from there may follow
} pointer;

SDL_Window* PressedWindow() { return SDL_GetWindowFromID(pointer.press.windowID); }

bool IsPointerHeld() { return SDL_ShowCursor(SDL_QUERY) == SDL_DISABLE; }

Vec2 ToVector(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }

Size WindowSize() {
    Size size{1, 1};
    SDL_GetWindowSize(PressedWindow(), &size.width, &size.height);
    return size;
}

Vec2 InWindow(Vec2 position) {
    const Size size = WindowSize();
    return {std::clamp(position.x, 0.0f, static_cast<float>(size.width - 1)),
            std::clamp(position.y, 0.0f, static_cast<float>(size.height - 1))};
}

// The middle of the part of the window that is on the screen.
Vec2 VisibleMiddle() {
    const Size size = WindowSize();
    SDL_Rect window{0, 0, size.width, size.height}, screen{0, 0, 0, 0}, visible;
    SDL_GetWindowPosition(PressedWindow(), &window.x, &window.y);
    SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(PressedWindow()), &screen);
    if (!SDL_IntersectRect(&window, &screen, &visible))
        visible = window;
    return ToVector(visible.x - window.x + visible.w / 2, visible.y - window.y + visible.h / 2);
}

// The screen may end before the window does.
bool IsAtScreenEdge() {
    SDL_Point position{0, 0};
    SDL_Rect screen{0, 0, 0, 0};
    SDL_GetGlobalMouseState(&position.x, &position.y);
    SDL_GetDisplayBounds(SDL_GetPointDisplayIndex(&position), &screen);
    return position.x == screen.x || position.x == screen.x + screen.w - 1 || position.y == screen.y ||
           position.y == screen.y + screen.h - 1;
}
} // namespace

void MousePointer::OnPress(const SDL_MouseButtonEvent& event) {
    const Vec2 position = ToVector(event.x, event.y);
    pointer = {event, position, position, {}, {}};
}

void MousePointer::OnRelease() { SDL_SetWindowMouseGrab(PressedWindow(), SDL_FALSE); }

Vec2 MousePointer::Follow(const SDL_MouseMotionEvent& event) {
    const Vec2 position = ToVector(event.x, event.y);
    Vec2 from = std::exchange(pointer.position, position);
    if (pointer.edge) {
        // Events from before it was set back may follow, and devices with absolute positions undo it.
        const bool isAtEdge = Distance(position, *pointer.edge) < Distance(position, pointer.middle);
        from = isAtEdge ? std::exchange(*pointer.edge, position) : pointer.middle;
        if (!isAtEdge && position != pointer.middle)
            pointer.edge.reset();
    } else if (IsPointerHeld() && position == InWindow(position)) {
        from = InWindow(from); // a fast mouse had left the window before it was held there
    }
    return pointer.unbounded += position - from;
}

void MousePointer::SetBack() {
    SDL_Window* window = PressedWindow();
    if (!window || !IsPointerHeld())
        return;
    const Size size = WindowSize();
    const Vec2 position = pointer.position, last = ToVector(size.width - 1, size.height - 1);
    const bool isInside = position.x > 0 && position.y > 0 && position.x < last.x && position.y < last.y;
    if (isInside && !IsAtScreenEdge())
        return;
    pointer.edge = position;
    pointer.position = pointer.middle = VisibleMiddle();
    SDL_WarpMouseInWindow(window, static_cast<int>(pointer.middle.x), static_cast<int>(pointer.middle.y));
}

void Input::HoldMousePointer(bool held) {
    SDL_Window* window = PressedWindow();
    if (!window || held == IsPointerHeld())
        return;
    pointer.unbounded = pointer.position;
    pointer.edge.reset();
    if (!held && !IsMouseHeld())
        SDL_WarpMouseInWindow(window, pointer.press.x, pointer.press.y);
    SDL_ShowCursor(held ? SDL_DISABLE : SDL_ENABLE);
    if (held) // until the button is up; otherwise Wayland compositors let the hidden pointer leave the window
        SDL_SetWindowMouseGrab(window, SDL_TRUE);
}
