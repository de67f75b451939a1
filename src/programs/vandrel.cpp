// The game. Command line switches open other scenes and run it without a display.
#include "app/CBaseGame.h"
#include "app/config/CConfigBuild.h"
#include "platform/content/Content.h"
#include "platform/core/Crash.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/device/SimulatedInput.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/render/Render.h"
#include "platform/render/Sprite.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/App.h"
#include "platform/scene/DemoArgument.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/services/CrashReports.h"
#include "platform/sound/SoundDevice.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include <cstdio>
#include <filesystem>
#include <iostream>
#include <malloc.h>

namespace {
constexpr std::string_view usage = R"(vandrel [SCENE [NAME]] [switches]

Drag with the mouse or hold the arrow keys to walk; stand still to shoot.
E reloads, R uses the super item, Esc pauses, F11 switches to full screen.
A SCENE is a demonstration scene from tests/content/. NAME selects what it shows: `enemies ZombieJumper` this enemy,
`bosses BossRat` this boss first, `room-tour Millyard` this room, `room-tour Mill6a` this fight, `arsenal Multishot`
this ability. The tables in content/ list the names.
With SCENE or --offscreen, the player's data isn't used. These runs have their own data, including server.json and keys,
in the subfolders `demonstrations` and `offscreen` of the data folder.

  --offscreen       run without a display, with exactly 60 frames per second of game time
  --seconds N       quit after N seconds
  --until SCENE     quit when this scene is loaded; fail if it isn't loaded within N seconds
  --picture FILE    save the last frame as PNG; quits after one second if --seconds is missing
  --every N         also save a frame every N seconds, numbered: x-1.png, x-2.png ...
  --size WxH        size of the phone's screen in pixels, instead of 1080x1920
  --seed N          start value for random numbers, for repeatable runs
  --touch FILE      simulated input, one gesture per line: `1.5 touch 0.5 0.2`, `2 touch 0.5 0.2 0.5 0.6 0.8`,
                    `3 key Escape`; positions are fractions of the screen, 0 0 at the lower left
  --content FOLDER  use the packed content in this folder
)";

struct Options {
    std::string scene = "_ConnectingScreen";
    std::string name; // of what the scene shall show
    bool isOffscreen = false;
    float seconds = 0; // 0: no limit
    std::string goal;  // quit when this scene is loaded
    std::string picture;
    float every = 0; // interval in seconds; 0: only the last screenshot
    // A width above 0 means that --size was given; ReadSize accepts nothing below 16.
    Vec2 size;
    // Optional, because 0 is a valid seed and has to differ from no seed.
    std::optional<int> seed;
    std::string touches;
    std::string content;
};

// Help that was asked for goes to the standard output with status 0, unlike the errors of
// ExitWithUsage, which go to the error output with status 2.
[[noreturn]] void PrintUsage() {
    std::cout << usage;
    std::exit(0);
}

[[noreturn]] void ExitWithUsage(const std::string& why) {
    std::cerr << why << "\n\n" << usage;
    std::exit(2);
}

// Serves whole numbers and fractions alike. It doesn't return without a number, so callers can use
// the result directly.
template <class N> N Needed(const std::string& word, std::optional<N> number) {
    if (!number)
        ExitWithUsage(word + " needs a number");
    return *number;
}

// For "1080x1920", the x is at 4, which gives "1080" and "1920". Each side has to be from 16 to
// 8192 pixels.
Vec2 ReadSize(std::string_view text) {
    size_t middle = text.find('x');
    std::optional<int> width = ParseInt(text.substr(0, middle));
    // Without an x, find returns npos, which isn't below the text's size. The height then stays
    // empty, counts as 0 in the next check, and the text is rejected.
    std::optional<int> height = middle < text.size() ? ParseInt(text.substr(middle + 1)) : std::nullopt;
    // The value_or tests come first, so the dereferences after them are reached only when both
    // numbers exist.
    if (width.value_or(0) < 16 || height.value_or(0) < 16 || *width > 8192 || *height > 8192)
        ExitWithUsage("Expected a size like 1080x1920 instead of " + std::string(text));
    return {static_cast<float>(*width), static_cast<float>(*height)};
}

// A file that can't be read ends the program, so an empty result means an empty file.
std::string ReadFile(const std::string& path) {
    std::optional<Bytes> bytes = Files::Read(path);
    if (!bytes)
        ExitWithUsage("Cannot read " + path);
    return std::string(AsText(*bytes));
}

// Switches and plain words can be mixed in any order. The first plain word replaces the default
// scene, the second becomes the name, and a third is an error.
Options Read(std::span<char*> words) {
    Options options;
    for (size_t i = 1; i < words.size(); i++) {
        std::string word = words[i];
        // Advances the loop's own index, so that the value isn't read again as a switch or a
        // scene.
        auto next = [&]() -> std::string {
            if (i + 1 == words.size())
                ExitWithUsage(word + " needs a value");
            return words[++i];
        };
        // Negative values for --seconds and --every are raised to 0, which means no limit and no
        // interval. The test for a leading "-" has to stay behind all known switches, and before
        // the plain words.
        if (word == "--offscreen")
            options.isOffscreen = true;
        else if (word == "--seconds")
            options.seconds = std::max(0.0f, Needed(word, ParseFloat(next())));
        else if (word == "--until")
            options.goal = next();
        else if (word == "--picture")
            options.picture = next();
        else if (word == "--every")
            options.every = std::max(0.0f, Needed(word, ParseFloat(next())));
        else if (word == "--size")
            options.size = ReadSize(next());
        else if (word == "--seed")
            options.seed = Needed(word, ParseInt(next()));
        else if (word == "--touch")
            options.touches = ReadFile(next());
        else if (word == "--content")
            options.content = next();
        else if (word == "--help" || word == "-h")
            PrintUsage();
        else if (word.starts_with("-"))
            ExitWithUsage("Unknown switch: " + word);
        else if (options.scene == Options().scene)
            options.scene = word;
        else if (options.name.empty())
            options.name = word;
        else
            ExitWithUsage("A scene takes only one name: " + word + " is too many");
    }
    // The last picture is saved when the time is over, so a picture without a limit would wait
    // until the game is closed or the goal is reached.
    if (!options.picture.empty() && options.seconds == 0)
        options.seconds = 1;
    return options;
}

// "run.png" becomes "run-7.png".
std::string Numbered(const std::filesystem::path& path, int number) {
    // The folder is kept: "out/run.png" with 7 becomes "out/run-7.png".
    return path.parent_path() / (path.stem().string() + "-" + ToText(number) + path.extension().string());
}

// Renders a frame first if rendering was switched off.
bool SaveScreenshot(const std::string& path) {
    // The callback in main hides the window for most offscreen frames, so the current frame may
    // not have been drawn. Showing it once gives SaveScreenshot something to read.
    if (!Window::IsVisible()) {
        Window::SetVisible(true);
        App::Show();
    }
    return Render::SaveScreenshot(path);
}

// The locale of the desktop.
std::string Locale() {
    // This is the usual POSIX order of precedence. A variable that is set but empty counts as
    // missing, so the next one is tried.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* locale = std::getenv(name); locale && *locale)
            return locale;
    return "";
}

// After a crash, prints and logs where it happened, and how to find its source line. The build with checkers prints the
// line itself.
void PrepareCrashReport([[maybe_unused]] std::span<char*> words) {
#ifndef __SANITIZE_ADDRESS__
    std::string message = "\nThe game has crashed. To find the line, build with checkers by `./check`, then run:\n"
                          "    build/check/vandrel";
    // Repeats the arguments of this run, so that the suggested command leads to the same crash.
    // The first word is the program itself and is left out.
    for (const char* word : words.subspan(1))
        message.append(" ").append(word);
    const std::string file = CrashReports::LocalFile();
    Files::MakeFolder(Files::DataFolder()); // for the report, because the first start can crash, too
    Crash::ReportTo(file, message + "\n\nThese functions led to it. They are also in " + file + ":\n");
#endif
}

// Sets up the global state that the window, the content and the scenes rely on, so main calls it
// before any of them.
void PrepareGame(const Options& options) {
    // The order matters: malloc_trim can only return memory that has already been freed, so the
    // unused recipes go first.
    Scenes::SetFreeing([] { // returns unused memory to the system
        Recipes::FreeUnused();
        malloc_trim(0);
    });
    if (!options.content.empty())
        Files::SetPackageFolder(options.content);
    // Only the default scene on a visible window counts as playing. Switches such as --seed or
    // --size don't change that, so such a run still uses the player's own data.
    const bool isPlayed = !options.isOffscreen && options.scene == Options().scene;
    // Offscreen takes precedence: a demonstration scene with --offscreen uses the subfolder
    // `offscreen`.
    if (!isPlayed)
        Files::SetDataFolder(Files::DataFolder() + (options.isOffscreen ? "/offscreen" : "/demonstrations"));
    // Runs that aren't played use English, so that their texts and pictures don't depend on the
    // desktop's language.
    Device::ReadProfile(isPlayed ? Locale() : "en");
    // Set after the profile is read, so that the size from the command line has the last word.
    if (options.size.x > 0)
        Device::Profile().screen = options.size;
    // A negative seed wraps around: -1 becomes 4294967295.
    if (options.seed)
        Random::Seed(static_cast<uint32_t>(*options.seed));
    DemoArgument::Set(options.name);
    // Also called without --touch, with an empty script. A mistake in the script ends the program
    // like a wrong switch, before a window is opened.
    if (std::string why; !SimulatedInput::Play(options.touches, &why))
        ExitWithUsage("The input script, " + why);
}
} // namespace

// Prepares the globals, opens the window, loads the root object and the first scene, and then
// leaves control to App::Run. The callback at the end of each frame decides when to take pictures
// and when to quit. The status is 0 for success, 1 for a failed start or run, and 2 for a wrong
// command line.
int main(int count, char** words) {
    Options options = Read({words, static_cast<size_t>(count)});
#ifndef VANDREL_DEVELOPMENT
    // Offscreen runs keep their full log in this build, too.
    if (!options.isOffscreen)
        Log::ShowErrorsOnly();
#endif
    PrepareGame(options);
    // Follows PrepareGame because that may switch the data folder, and the report's folder is
    // created from the current one.
    PrepareCrashReport({words, static_cast<size_t>(count)});
    if (!Window::Open(options.isOffscreen ? WindowKind::Offscreen : WindowKind::Shown))
        return 1;

    // Nothing can run without the root object, so the program gives up before a scene is
    // requested.
    if (!Content::Load<SceneObject>(CBaseGame::singleton.Name())) {
        Log::Error("The content in " + Files::PackageFolder() + " is incomplete: the game's root object is missing");
        Window::Close();
        return 1;
    }

    if (const CConfigBuild* build = CConfigBuild::Instance(); build && build->icon && !options.isOffscreen)
        Window::SetIcon(*build->icon);

    // The callback below changes these locals by reference. They have to live until App::Run
    // returns, which is why they belong to main.
    bool hasFailed = false;
    int saved = 0;
    SceneLoad scene = Scenes::LoadAsync(options.scene);
    // The steps build on each other: a numbered picture if one is due, then the check for a failed
    // load, then the decision whether to go on. Only a frame that passes all of them saves the
    // last picture and quits.
    Frame::Add(Phase::End, [&] {
        // Seconds before a screenshot in which frames are rendered; earlier ones are skipped.
        constexpr float beforeScreenshot = 0.1f;
        // Without a limit this is zero or negative from the start, so the decision below tests
        // options.seconds separately.
        float left = options.seconds - Time::ForegroundSinceStart();
        // Seconds until the next numbered picture. With an interval of 2, one picture saved and
        // 3.5 seconds gone, this is 2 * 2 - 3.5 = 0.5. Without an interval it equals `left`, so
        // that only the end counts.
        float next =
            options.every > 0 ? static_cast<float>(saved + 1) * options.every - Time::ForegroundSinceStart() : left;
        // The test of `left` leaves the end to the last picture: 6 seconds with an interval of 2
        // give x-1.png at 2, x-2.png at 4 and x.png at 6.
        if (next <= 0 && left > 0 && !options.picture.empty())
            SaveScreenshot(Numbered(options.picture, ++saved));
        // A load that is done without any progress counts as failed. Without this check, a run
        // without a limit would wait for the scene forever.
        if (scene.IsDone() && scene.Progress() == 0) {
            hasFailed = true;
            App::Quit();
            return;
        }
        const bool isThere = !options.goal.empty() && Scenes::Active().Name() == options.goal;
        // Goes on while the goal isn't reached, nobody has quit, and there is either no limit or
        // time left.
        if (!isThere && !App::IsQuitting() && (options.seconds == 0 || left > 0)) {
            const bool isSaved = !options.picture.empty() && std::min(left, next) < beforeScreenshot;
            // A shown window is drawn all the time. Offscreen, drawing is switched on only for the
            // last 0.1 seconds before a picture, about six frames at 60 per second, which saves
            // the work for the others.
            Window::SetVisible(!options.isOffscreen || isSaved);
            return;
        }
        // The last frame: the goal is reached, the time is over or the game is quitting. A picture
        // that can't be saved makes the run fail.
        hasFailed = !options.picture.empty() && !SaveScreenshot(options.picture);
        // Quitting before the goal appears fails just like running out of time.
        if (!options.goal.empty() && !isThere) {
            Log::Error(options.goal + " wasn't loaded; the active scene is " + Scenes::Active().Name());
            hasFailed = true;
        }
        App::Quit();
    });
    // The fixed step gives offscreen runs their 60 frames per second of game time, however long a
    // frame really takes.
    App::Run(options.isOffscreen ? 1 / 60.0f : 0);
    // Asked only after the run, when the scene has had the chance to look up the name. An error
    // fails the run even if its pictures were saved.
    if (const std::string error = DemoArgument::Error(); !error.empty()) {
        Log::Error(error);
        hasFailed = true;
    }
    SoundDevice::Close();
    Window::Close();
    return hasFailed ? 1 : 0;
}
