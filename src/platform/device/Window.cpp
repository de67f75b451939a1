#include "platform/device/Window.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/device/Gyro.h"
#include "platform/device/Input.h"
#include "platform/device/Screen.h"
#include "platform/scene/App.h"
#include <SDL.h>
#include <chrono>
#include <csignal>
#include <thread>
#ifdef __SANITIZE_ADDRESS__
#include <dlfcn.h>
#include <link.h>
#endif

namespace {
// The only window.
SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
WindowKind kind = WindowKind::None;
bool isVisible = true;
bool needsRedraw = false;
std::chrono::steady_clock::time_point lastFrame; // time of the last Present or Rest
int contexts = 0;

constexpr const char* title = "Vandrel";
constexpr float shareOfDisplay = 0.85f;

bool Fail(const char* what) {
    Log::Error(std::string(what) + ": " + SDL_GetError());
    Window::Close();
    return false;
}

// The address checker can't attribute leaks to an unloaded graphics driver, so keep it loaded.
void KeepDriverLoaded() {
#ifdef __SANITIZE_ADDRESS__
    dl_iterate_phdr(
        [](dl_phdr_info* library, size_t, void*) {
            if (std::string_view(library->dlpi_name).find("_dri.so") != std::string_view::npos)
                dlopen(library->dlpi_name, RTLD_LAZY | RTLD_NODELETE);
            return 0;
        },
        nullptr);
#endif
}

// Without a display, SDL falls back to a driver that shows nothing. That is an error, unless SDL_VIDEODRIVER asks for
// it.
bool IsHeadless() {
    std::string_view driver = SDL_GetCurrentVideoDriver();
    return !SDL_getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy" || driver == "evdev");
}

// As large as the display allows, with the aspect ratio of the phone.
Size ShownSize() {
    SDL_Rect free{0, 0, 0, 0};
    Size phone = Screen::Native();
    if (SDL_GetDisplayUsableBounds(0, &free) != 0)
        return phone;
    float scale = std::min({1.0f, shareOfDisplay * static_cast<float>(free.w) / static_cast<float>(phone.width),
                            shareOfDisplay * static_cast<float>(free.h) / static_cast<float>(phone.height)});
    return {static_cast<int>(static_cast<float>(phone.width) * scale),
            static_cast<int>(static_cast<float>(phone.height) * scale)};
}

// With threads, llvmpipe has a race: it may free a frame's fence while one of its threads still holds the lock inside,
// which then overwrites foreign memory. Without threads this can't happen. A visible window keeps them, since without a
// graphics card they more than double the frame rate.
void DrawWithoutThreads() { setenv("LP_NUM_THREADS", "0", 0); }

// SDL quits the game properly on Ctrl+C in its terminal, but not when the terminal is closed. Treat both alike.
void HandleTerminal() {
    struct sigaction now;
    if (sigaction(SIGHUP, nullptr, &now) == 0 && now.sa_handler == SIG_DFL)
        std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
}

// Some defaults of SDL only suit games that run in full screen.
void SetHints() {
    SDL_SetHint(SDL_HINT_APP_NAME, title);               // in the volume control
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // the click that activates the window also presses a button
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // see Screen::KeepAwake
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // KDE would switch off the effects of all windows
}

void SetContextAttributes() {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // only the finished frame is copied to the window
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_DOUBLEBUFFER, 1);
    // Keep the driver loaded until the program ends: some drivers leave threads or callbacks behind when unloaded.
    static const int isKept [[maybe_unused]] = SDL_GL_LoadLibrary(nullptr);
}
} // namespace

#ifdef __SANITIZE_ADDRESS__
// In one of 256 starts, the address checker mistakes a driver's thread-local memory for that of an older C library, and
// crashes in its leak check. Without this interception it scans that memory as usual.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
#endif

bool Window::Open(WindowKind newKind) {
    Close();
    if (newKind == WindowKind::None)
        return true;

    bool isShown = newKind == WindowKind::Shown;
    if (!isShown) {
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        DrawWithoutThreads();
    }
    SetHints();
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || (isShown && IsHeadless())) {
        if (isShown && !SDL_getenv("SDL_VIDEODRIVER"))
            SDL_SetError("use --offscreen to run without a display");
        return Fail("No display");
    }
    HandleTerminal();
    SetContextAttributes();
    Size size = isShown ? ShownSize() : Screen::Native();
    Uint32 flags = SDL_WINDOW_OPENGL | (isShown ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN);
    window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.width, size.height, flags);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (!context)
        return Fail("No OpenGL ES 3");
    kind = newKind;
    contexts++;
    Input::ShowKeyboard(false); // SDL starts with text input, in which an input method takes the keys for itself
    KeepDriverLoaded();
    if (SDL_DisplayMode mode; isShown && SDL_GetWindowDisplayMode(window, &mode) == 0 && mode.refresh_rate > 0)
        Device::Profile().refreshRate = static_cast<float>(mode.refresh_rate);
    Screen::SetVSync(isShown ? 1 : 0);
    return true;
}

void Window::Close() {
    if (context)
        SDL_GL_DeleteContext(context);
    if (window)
        SDL_DestroyWindow(window);
    context = nullptr;
    window = nullptr;
    kind = WindowKind::None;
}

WindowKind Window::Kind() { return kind; }

int Window::Context() { return contexts; }

Size Window::PixelSize() {
    Size size = Screen::Native();
    if (window)
        SDL_GL_GetDrawableSize(window, &size.width, &size.height);
    return size;
}

Rect Window::FrameArea() {
    Size whole = PixelSize(), phone = Screen::Native();
    float width = static_cast<float>(whole.width), height = static_cast<float>(whole.height);
    float scale = std::min(width / static_cast<float>(phone.width), height / static_cast<float>(phone.height));
    Vec2 size{static_cast<float>(phone.width) * scale, static_cast<float>(phone.height) * scale};
    return {(width - size.x) / 2, (height - size.y) / 2, size.x, size.y};
}

bool Window::IsVisible() { return isVisible; }
void Window::SetVisible(bool visible) { isVisible = visible; }

void Window::Present() {
    if (window)
        SDL_GL_SwapWindow(window);
    needsRedraw = false;
    lastFrame = std::chrono::steady_clock::now();
}

void Window::Rest() {
    using namespace std::chrono;
    if (kind != WindowKind::Shown)
        return;
    const float rate = App::FrameRate() > 0 ? static_cast<float>(App::FrameRate()) : Screen::RefreshRate();
    std::this_thread::sleep_until(lastFrame + duration_cast<steady_clock::duration>(duration<float>(1 / rate)));
    lastFrame = steady_clock::now();
}

bool Window::NeedsRedraw() { return needsRedraw; }
void Window::RequestRedraw() { needsRedraw = true; }

void Screen::SetVSync(int refreshesPerFrame) {
    // A phone always waits for its screen. In a window, tearing would be visible.
    if (context)
        SDL_GL_SetSwapInterval(kind == WindowKind::Shown ? std::max(refreshesPerFrame, 1) : refreshesPerFrame);
}

void Screen::KeepAwake(bool awake) {
    if (!window)
        return;
    if (awake)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

void Input::ShowKeyboard(bool shown) {
    if (!window)
        return;
    if (shown)
        SDL_StartTextInput();
    else
        SDL_StopTextInput();
}

void Gyro::SetInterval(float) {
    // Rate() always returns the current value.
}

bool Device::OpenAddress(std::string_view address) {
    if (!address.starts_with("https://") && !address.starts_with("http://"))
        return false;
    Log::Info("Opening " + std::string(address));
    // Without a visible window nothing is opened.
    return kind != WindowKind::Shown || SDL_OpenURL(std::string(address).c_str()) == 0;
}

bool Device::LaunchApp(std::string_view, std::string_view link) {
    return OpenAddress(link); // the simulated phone has no other apps
}
