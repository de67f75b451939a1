/*
 * Checks how the window turns SDL events into touches, keys and the state of the mouse pointer.
 * Each test opens an offscreen window, puts events into SDL's own queue and steps the world, which
 * handles them as if a device had sent them. The window is closed at the end because the tests
 * share one process-wide window. Tests that hold the pointer also let it go, so that the setting
 * doesn't reach the next one.
 */
#include "platform/device/Window.h"
#include "platform/device/Input.h"
#include "platform/scene/App.h"
#include "tests/TestWorld.h"
#include <SDL.h>
#include <csignal>
#include <filesystem>
#include <fstream>

// With threads, the software renderer may write into freed memory.
TEST(Window, OffscreenRenderingUsesNoDriverThreads) {
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    // Linux lists a process's threads here, each with its name in "comm". Mesa's software renderer
    // names its threads after llvmpipe.
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        std::string name;
        std::getline(std::ifstream(thread.path() / "comm"), name);
        EXPECT_FALSE(name.starts_with("llvmpipe")) << name;
    }
    Window::Close();
}

TEST(Window, MapsKeysOfForeignKeyboards) {
    TestWorld world;
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    // The scancode tells the place of a key, the key code what the layout has there. The expected
    // key follows the place: where W is on other keyboards, a French one has z, which must still
    // count as W.
    const std::pair<SDL_Keysym, Key> keys[] = {
        {{SDL_SCANCODE_E, 0x443, KMOD_NONE, 0}, Key::E},  // Russian
        {{SDL_SCANCODE_W, SDLK_z, KMOD_NONE, 0}, Key::W}, // French
        {{SDL_SCANCODE_A, SDLK_q, KMOD_NONE, 0}, Key::A},
    };
    for (const auto& [pressed, key] : keys) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym = pressed;
        SDL_PushEvent(&event);
        world.Step();
        EXPECT_TRUE(Input::Pressed(key)) << EnumName(key);
    }
    Window::Close();
}

TEST(Window, ReleasesAKeyAfterTheLayoutHasChanged) {
    TestWorld world;
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym = {SDL_SCANCODE_W, SDLK_w, KMOD_NONE, 0};
    SDL_PushEvent(&event);
    event.type = SDL_KEYUP;
    // Only the scancode still matches the press. Matched by key code, W would stay held and the
    // axis wouldn't return to 0.
    event.key.keysym.sym = SDLK_COMMA; // the same key on a Dvorak layout
    SDL_PushEvent(&event);
    world.Step();
    EXPECT_EQ(Input::Axis("Vertical"), 0);
    Window::Close();
}

// With it, a Chinese input method would compose words from the keys that steer.
TEST(Window, OpensWithoutTextInput) {
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    EXPECT_FALSE(SDL_IsTextInputActive());
    Window::Close();
}

// In full screen, a held pointer may suddenly be beside the picture.
TEST(Window, ReleasesTheMouseWhenItLosesFocusOrChangesItsSize) {
    TestWorld world;
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    for (const Uint8 change : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_SIZE_CHANGED}) {
        SDL_Event event{};
        event.type = SDL_MOUSEBUTTONDOWN;
        event.button.button = SDL_BUTTON_LEFT;
        // Window doesn't hand out its SDL window here, but it is the one whose GL context is
        // current.
        event.button.windowID = SDL_GetWindowID(SDL_GL_GetCurrentWindow());
        SDL_PushEvent(&event);
        world.Step();
        Input::HoldMousePointer(true);
        EXPECT_EQ(Input::TouchCount(), 1);
        event = {};
        event.type = SDL_WINDOWEVENT;
        event.window.event = change;
        SDL_PushEvent(&event);
        world.Step();
        // A touch that has just ended or been cancelled is still counted for one frame, so it
        // takes a second step until none is left.
        world.Step();
        EXPECT_EQ(Input::TouchCount(), 0);
        const bool isConfined = SDL_GetWindowFlags(SDL_GL_GetCurrentWindow()) & SDL_WINDOW_MOUSE_GRABBED;
        // After a change of size the pointer may be confined again, but without the focus it must
        // be free.
        EXPECT_FALSE(isConfined && change == SDL_WINDOWEVENT_FOCUS_LOST);
        Input::HoldMousePointer(false);
    }
    Window::Close();
}

TEST(Window, FreesTheMouseWhenTheButtonIsReleased) {
    TestWorld world;
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_Event event{};
    event.type = SDL_MOUSEBUTTONDOWN;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.windowID = SDL_GetWindowID(window);
    SDL_PushEvent(&event);
    world.Step();
    Input::HoldMousePointer(true);
    EXPECT_TRUE(SDL_GetWindowFlags(window) & SDL_WINDOW_MOUSE_GRABBED);
    // The hold is still requested at this point, so it is the release of the button alone that
    // frees the pointer.
    event.type = SDL_MOUSEBUTTONUP;
    SDL_PushEvent(&event);
    world.Step();
    EXPECT_FALSE(SDL_GetWindowFlags(window) & SDL_WINDOW_MOUSE_GRABBED);
    Input::HoldMousePointer(false);
    Window::Close();
}

// X11 gives each touch a new id.
TEST(Window, AHeldFingerStaysDownWhileAnotherOneTaps) {
    TestWorld world;
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    // Gives each event a frame of its own.
    auto send = [&world](Uint32 type, SDL_FingerID id) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = id;
        SDL_PushEvent(&event);
        world.Step();
    };
    send(SDL_FINGERDOWN, 100);
    // Every tap has a new id while finger 100 stays down. The count has to be 2 each time: the
    // previous tap, still shown as ended after its own step, must be gone once the next finger is
    // down.
    for (SDL_FingerID id = 101; id < 120; id++) {
        send(SDL_FINGERDOWN, id);
        EXPECT_EQ(Input::TouchCount(), 2) << id;
        send(SDL_FINGERUP, id);
    }
    send(SDL_FINGERUP, 100);
    world.Step();
    EXPECT_EQ(Input::TouchCount(), 0);
    Window::Close();
}

TEST(Window, QuitsTheGameWhenItsTerminalCloses) {
    TestWorld world;
    // With the default action, the signal raised below would end the test process unless
    // Window::Open has installed a handler. It also undoes an ignored SIGHUP that the process may
    // have inherited.
    std::signal(SIGHUP, SIG_DFL);
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    std::raise(SIGHUP);
    world.Step();
    EXPECT_TRUE(App::IsQuitting());
    Window::Close();
}

TEST(Window, TheEdgeDoesntStopAHeldMouse) {
    TestWorld world;
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    const int width = Window::PixelSize().width, height = Window::PixelSize().height;
    // Sends one mouse event, runs a frame and returns the x of the first touch, or 0 if there is
    // none.
    auto send = [&](Uint32 type, int x) {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.windowID = SDL_GetWindowID(SDL_GL_GetCurrentWindow());
            event.motion.state = SDL_BUTTON_LMASK;
            event.motion.x = x;
            event.motion.y = height / 2;
        } else {
            event.button.windowID = SDL_GetWindowID(SDL_GL_GetCurrentWindow());
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = height / 2;
        }
        SDL_PushEvent(&event);
        world.Step();
        return Input::TouchCount() > 0 ? Input::GetTouch(0).position.x : 0;
    };
    const float pressed = send(SDL_MOUSEBUTTONDOWN, width - 100);
    Input::HoldMousePointer(true);
    // The edge is 99 to the right of the press at width - 100. Arriving there sets the pointer
    // back to the middle, while the touch stays where it is.
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width - 1), pressed + 99, 1);
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width - 1), pressed + 99, 1); // sent before the pointer was set back
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width / 2), pressed + 99, 1);
    // Counted from the middle, this adds 50 to the 99 so far.
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width / 2 + 50), pressed + 149, 1);
    const float left = send(SDL_MOUSEMOTION, 50);
    EXPECT_NEAR(left, pressed + 149 - static_cast<float>(width / 2), 1) << "a fast movement";
    // At x = 50 the pointer was set back again: the same place as before is now only 50 further,
    // as it is measured from the middle.
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width / 2 + 50), left + 50, 1);
    const float fast = send(SDL_MOUSEMOTION, width * 9 / 10);
    // Looks like a step to the left but isn't, since the pointer was set back after 9/10 of the
    // width. From the middle to 3/4 it is another quarter to the right.
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width * 3 / 4), fast + static_cast<float>(width / 4), 1) << "at the same speed";
    // A device with absolute positions ignores that the pointer is set back.
    const float atEdge = send(SDL_MOUSEMOTION, width - 1);
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width / 2), atEdge, 1);
    // Measured from the edge at width - 1, not from the middle reported in between, so it is 10 to
    // the left.
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width - 11), atEdge - 10, 1);
    Input::HoldMousePointer(false);
    // Once the pointer isn't held, the touch is simply where the pointer is, here at the place of
    // the first press.
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width - 100), pressed, 1);
    // A fast mouse may have left the window before it is held.
    const float outside = send(SDL_MOUSEMOTION, width + 200);
    Input::HoldMousePointer(true);
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width / 2 + 1), outside + 1, 1) << "SDL 3 doesn't report the middle itself";
    EXPECT_NEAR(send(SDL_MOUSEMOTION, width / 2 + 50), outside + 50, 1);
    Input::HoldMousePointer(false);
    // It can't be set back to the middle of a window that is mostly beyond the screen.
    SDL_SetWindowPosition(SDL_GL_GetCurrentWindow(), 100 - width, 0);
    // Only the last 100 pixels of the window are on the screen now. Their middle is at width - 50,
    // where the pointer is expected to be set back to.
    send(SDL_MOUSEBUTTONDOWN, width - 20);
    Input::HoldMousePointer(true);
    send(SDL_MOUSEMOTION, width - 1);
    int x = 0;
    SDL_GetMouseState(&x, nullptr);
    EXPECT_NEAR(x, width - 50, 1);
    send(SDL_MOUSEBUTTONUP, width - 1);
    Input::HoldMousePointer(false);
    SDL_GetMouseState(&x, nullptr);
    EXPECT_EQ(x, width - 20) << "returns to where the button was pressed";
    Window::Close();
}
