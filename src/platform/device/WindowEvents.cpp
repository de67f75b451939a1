// Receives SDL's events once per frame and passes them on to App and Input.
#include "platform/device/Input.h"
#include "platform/device/InputEvents.h"
#include "platform/device/MousePointer.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/device/Window.h"
#include "platform/scene/App.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include <SDL.h>
#include <ctime>

namespace {
constexpr int mouseFinger = 0;

// Converts a position in the window (0..1 from its upper left) to pixels of the game's image.
Vec2 ToScreen(float x, float y) {
    Size whole = Window::PixelSize(), image = Screen::Current();
    Rect area = Window::FrameArea();
    return {(x * static_cast<float>(whole.width) - area.x) / area.width * static_cast<float>(image.width),
            ((1 - y) * static_cast<float>(whole.height) - area.y) / area.height * static_cast<float>(image.height)};
}

Vec2 MousePosition(Uint32 window, float x, float y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
    return ToScreen(x / static_cast<float>(std::max(width, 1)), y / static_cast<float>(std::max(height, 1)));
}

constexpr std::pair<SDL_Keycode, Key> otherKeys[] = {
    {SDLK_ESCAPE, Key::Escape},   {SDLK_AC_BACK, Key::Escape}, {SDLK_RETURN, Key::Return},
    {SDLK_KP_ENTER, Key::Return}, {SDLK_SPACE, Key::Space},    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE, Key::Delete},   {SDLK_TAB, Key::Tab},        {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},     {SDLK_UP, Key::Up},          {SDLK_DOWN, Key::Down},
    {SDLK_HOME, Key::Home},       {SDLK_END, Key::End},
};

Key KeyOf(const SDL_Keysym& pressed) {
    SDL_Keycode code = pressed.sym;
    // On Cyrillic or Greek layouts, the key's position determines the Latin letter.
    const bool isForeign = code > SDLK_DELETE && !(code & SDLK_SCANCODE_MASK);
    if (isForeign && pressed.scancode >= SDL_SCANCODE_A && pressed.scancode <= SDL_SCANCODE_Z)
        code = SDLK_a + (pressed.scancode - SDL_SCANCODE_A);
    // On French keyboards, Z and Q are where the steering keys W and A are on English ones.
    if (code == SDLK_z && pressed.scancode == SDL_SCANCODE_W)
        return Key::W;
    if (code == SDLK_q && pressed.scancode == SDL_SCANCODE_A)
        return Key::A;
    if (code >= SDLK_a && code <= SDLK_z)
        return static_cast<Key>(static_cast<int>(Key::A) + (code - SDLK_a));
    if (code >= SDLK_0 && code <= SDLK_9)
        return static_cast<Key>(static_cast<int>(Key::Digit0) + (code - SDLK_0));
    if (code >= SDLK_F1 && code <= SDLK_F12)
        return static_cast<Key>(static_cast<int>(Key::F1) + (code - SDLK_F1));
    auto* known = FindIn(otherKeys, code, &std::pair<SDL_Keycode, Key>::first);
    return known ? known->second : Key::None;
}

// Keys that edit text but produce no SDL_TEXTINPUT event.
void HandleEditingKey(const SDL_KeyboardEvent& event) {
    if (!SDL_IsTextInputActive())
        return;
    Key key = KeyOf(event.keysym);
    if (key == Key::Backspace)
        SimulatedInput::Type("\b");
    else if (key == Key::Return)
        SimulatedInput::Type("\n");
    else if (key == Key::V && event.keysym.mod & KMOD_CTRL)
        if (char* pasted = SDL_GetClipboardText()) {
            SimulatedInput::Type(pasted);
            SDL_free(pasted);
        }
}

// The window's upper left corner. SDL doesn't notice when a display is unplugged, but the last move event still has the
// right position.
SDL_Point corner;

// Another window may receive the real release.
void CancelPress() {
    MousePointer::OnRelease();
    SimulatedInput::Cancel(mouseFinger);
}

void HandleWindow(const SDL_WindowEvent& event) {
    Window::RequestRedraw();
    switch (event.event) {
    case SDL_WINDOWEVENT_MOVED:
        corner = {event.data1, event.data2};
        return;
    case SDL_WINDOWEVENT_SIZE_CHANGED: // the pointer may be outside the image now
        return SimulatedInput::Cancel(mouseFinger);
    case SDL_WINDOWEVENT_MINIMIZED:
        return App::SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED:
        return App::SetPaused(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        return App::SetFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
        CancelPress();
        return App::SetFocus(false);
    }
}

void SwitchFullScreen(Uint32 id) {
    static SDL_Rect before; // position and size outside of full screen
    static bool wasMaximized = false;
    SDL_Window* window = SDL_GetWindowFromID(id);
    if (!window)
        return;
    if (const Uint32 flags = SDL_GetWindowFlags(window); !(flags & SDL_WINDOW_FULLSCREEN)) {
        wasMaximized = flags & SDL_WINDOW_MAXIMIZED;
        SDL_GetWindowPosition(window, &before.x, &before.y);
        SDL_GetWindowSize(window, &before.w, &before.h);
        corner = {before.x, before.y};
        SDL_SetWindowFullscreen(window, SDL_WINDOW_FULLSCREEN_DESKTOP);
        return;
    }
    SDL_Rect screen{corner.x, corner.y, 0, 0};
    SDL_GetWindowSize(window, &screen.w, &screen.h);
    SDL_SetWindowFullscreen(window, 0);
    if (wasMaximized) // some window managers forget it
        SDL_MaximizeWindow(window);
    const SDL_Point middle{before.x + before.w / 2, before.y + before.h / 2};
    if (!SDL_PointInRect(&middle, &screen)) // that display was unplugged
        SDL_SetWindowPosition(window, screen.x + (screen.w - before.w) / 2,
                              screen.y + std::max((screen.h - before.h) / 2, 0));
}

void HandleMouse(const SDL_MouseButtonEvent& event) {
    if (event.which == SDL_TOUCH_MOUSEID)
        return;
    bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
    InputEvents::AddMouseButton(event.button - 1, isDown);
    if (event.button != SDL_BUTTON_LEFT)
        return;
    if (!isDown) {
        MousePointer::OnRelease();
        return SimulatedInput::Up(mouseFinger);
    }
    MousePointer::OnPress(event);
    SimulatedInput::Down(mouseFinger, MousePosition(event.windowID, event.x, event.y));
}

void HandleMotion(const SDL_MouseMotionEvent& event) {
    if (event.which == SDL_TOUCH_MOUSEID || !(event.state & SDL_BUTTON_LMASK))
        return;
    const Vec2 position = MousePointer::Follow(event);
    SimulatedInput::Move(mouseFinger, MousePosition(event.windowID, position.x, position.y));
}

void HandleWheel(const SDL_MouseWheelEvent& event) {
    if (event.which != SDL_TOUCH_MOUSEID)
        SimulatedInput::TurnWheel(MousePosition(event.windowID, event.mouseX, event.mouseY), -event.preciseY);
}

// The fingers that are down, numbered from 1. Their ids can have any value: X11 gives each touch a new one.
std::array<std::optional<SDL_FingerID>, 8> fingers;

void HandleFinger(const SDL_TouchFingerEvent& event) {
    auto slot = std::ranges::find(fingers, std::optional(event.fingerId));
    if (slot == fingers.end() && event.type == SDL_FINGERDOWN) {
        slot = std::ranges::find(fingers, std::optional<SDL_FingerID>());
        if (slot == fingers.end()) // the end of a touch was lost
            slot = fingers.begin();
    }
    if (slot == fingers.end())
        return;
    *slot = event.type == SDL_FINGERUP ? std::nullopt : std::optional(event.fingerId);
    const int finger = 1 + static_cast<int>(slot - fingers.begin());
    Vec2 position = ToScreen(event.x, event.y);
    if (event.type == SDL_FINGERDOWN)
        SimulatedInput::Down(finger, position);
    else if (event.type == SDL_FINGERUP)
        SimulatedInput::Up(finger);
    else
        SimulatedInput::Move(finger, position);
}

// What a key meant when it went down: the player may switch to another layout before he releases it.
void HandleKey(const SDL_KeyboardEvent& event) {
    static std::array<Key, SDL_NUM_SCANCODES> meanings{};
    Key& key = meanings[event.keysym.scancode];
    if (event.type == SDL_KEYDOWN && !event.repeat)
        key = KeyOf(event.keysym);
    SimulatedInput::Hold(key, event.type == SDL_KEYDOWN);
}

void HandleEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT:
        return App::Quit();
    case SDL_APP_LOWMEMORY:
        return App::MemoryLow()();
    case SDL_WINDOWEVENT:
        return HandleWindow(event.window);
    case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_F11)
            return event.key.repeat ? void() : SwitchFullScreen(event.key.windowID);
        HandleEditingKey(event.key);
        [[fallthrough]];
    case SDL_KEYUP:
        return HandleKey(event.key);
    case SDL_TEXTINPUT:
        return SimulatedInput::Type(event.text.text);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return HandleMouse(event.button);
    case SDL_MOUSEMOTION:
        return HandleMotion(event.motion);
    case SDL_MOUSEWHEEL:
        return HandleWheel(event.wheel);
    case SDL_FINGERDOWN:
    case SDL_FINGERUP:
    case SDL_FINGERMOTION:
        return HandleFinger(event.tfinger);
    }
}

// The window may keep its focus while the machine sleeps, but a fight must not go on behind the lock screen.
void NoticeSleep() {
    timespec sinceBoot{}, awake{};
    clock_gettime(CLOCK_BOOTTIME, &sinceBoot);
    clock_gettime(CLOCK_MONOTONIC, &awake);
    const time_t slept = sinceBoot.tv_sec - awake.tv_sec; // seconds, give or take one
    static time_t before = slept;
    if (slept - std::exchange(before, slept) > 1 && SDL_GetKeyboardFocus()) {
        App::SetFocus(false);
        App::SetFocus(true);
    }
}

// On X11, SDL doesn't learn that the button was released in another window, and ignores the next press. That press may
// turn out to be for another window, too: then SDL doesn't learn of its end either.
void NoticeIgnoredPress() {
    static bool isReleaseLost = false;
    SDL_MouseButtonEvent press{};
    SDL_Window* window = SDL_GetMouseFocus();
    const bool isElsewhere = !window || window != SDL_GetKeyboardFocus();
    const bool wasDown = SDL_GetMouseState(&press.x, &press.y) & SDL_BUTTON_LMASK;
    const bool isDown = wasDown && SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    isReleaseLost = wasDown && (isReleaseLost || (isElsewhere && !isDown));
    if (!isReleaseLost || isDown == Input::IsMouseHeld() || (isDown && isElsewhere))
        return;
    if (!isDown) {
        InputEvents::AddMouseButton(0, false);
        return CancelPress();
    }
    press.type = SDL_MOUSEBUTTONDOWN;
    press.button = SDL_BUTTON_LEFT;
    press.windowID = SDL_GetWindowID(window);
    HandleMouse(press);
}

void PollEvents() {
    if (Window::Kind() == WindowKind::None)
        return;
    NoticeSleep();
    SDL_Event event;
    while (SDL_PollEvent(&event))
        HandleEvent(event);
    NoticeIgnoredPress();
    MousePointer::SetBack();
}

const bool isRegistered [[maybe_unused]] = [] {
    Frame::Add(Phase::Device, [] {
        PollEvents();
        SimulatedInput::Advance(Time::RealDelta());
        InputEvents::Sample();
    });
    Frame::AddReset(&SimulatedInput::LiftAll);
    return true;
}();
} // namespace
