/*
 * Checks how the settings are read, repaired, saved and applied to the screen and the frame rate.
 * The file holds two JSON objects with a separator between them: the version, then the values.
 * Init reads it, or creates it from defaults that depend on the phone's memory. Setters change the
 * shared values in memory, and ApplyChanges saves them and puts them into effect. The device
 * profile and the file must therefore be prepared before Init is called.
 */
#include "app/settings/CSettings.h"
#include "platform/content/Content.h"
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/render/Render.h"
#include "platform/scene/App.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "tests/TestWorld.h"

using EOnOff = CSettingsData::EOnOff;

static std::string Current() {
    const CSettingsDataGlobal& global = CSettings::Global();
    return EnumName(global.Language()) + " " + ToText(global.Volume()) + " " + EnumName(global.Music()) + " " +
           EnumName(global.Framerate()) + " " + EnumName(global.Quality());
}

// A file that doesn't exist gives an empty text.
static std::string FileText() {
    return std::string(AsText(Files::Read(CSettings().GetPathToConfigFile()).value_or(Bytes())));
}

TEST(Settings, AreReadFromValidAndDamagedFiles) {
    // There are two degrees of damage. If the JSON can be read, a missing, mistyped or impossible
    // value is replaced alone: volume 7 becomes 1 while language 3 stays De. If it can't be read,
    // the whole file is replaced by defaults, which is why the framerate is then Max and not
    // Thirty.
    struct {
        const char* file;
        const char* holds;
    } cases[] = {
        {R"({"version":"0.9"}@SEPARATE@{"currentLanguage":3,"volume":0.5,"music":1,"framerate":2,"quality":1})",
         "De 0.5 Off FourtyFive Low"},
        {R"({"version":"1.0"}@SEPARATE@{"currentLanguage":0,"volume":-1,"music":0,"framerate":0,"quality":0})",
         "En 1 On Thirty Medium"},
        {R"({"version":"1.0"}@SEPARATE@{"currentLanguage":3})", "De 1 On Thirty Medium"},
        {R"({"version":"1.0"}@SEPARATE@{"currentLanguage":3,"volume":7,"music":-4,"framerate":9,"quality":77})",
         "De 1 On Thirty Medium"},
        {R"({"version":"1.0"}@SEPARATE@{"currentLanguage":3,"volume":"loud","quality":2})", "De 1 On Thirty Medium"},
        {R"({"version":"1.0"}@SEPARATE@{"currentLanguage":3,"vol)", "En 1 On Max Ultra"},
        {R"({"version":"1.0"})", "En 1 On Max Ultra"},
        {"", "En 1 On Max Ultra"},
    };
    TestWorld world;
    world.Expect("Cant read json");
    for (auto& each : cases) {
        Files::Write(CSettings().GetPathToConfigFile(), AsBytes(std::string_view(each.file)));
        CSettings().Init();
        EXPECT_EQ(Current(), each.holds) << each.file;
    }
}

TEST(Settings, DefaultToThePhonesMemoryAndAreSaved) {
    TestWorld world;
    for (auto [memory, quality] :
         {std::pair(4096, EQuality::Ultra), std::pair(3500, EQuality::High), std::pair(1800, EQuality::Medium)}) {
        // A saved quality would be used instead of the phone's memory, so the file has to go
        // before each Init.
        Files::Remove(CSettings().GetPathToConfigFile());
        Device::Profile().memoryMb = memory;
        CSettings().Init();
        EXPECT_EQ(CSettings::Global().Quality(), quality);
    }
    // Nothing has called ApplyChanges yet, so Init itself wrote the file. Quality 2 is the Medium
    // chosen for 1800 MB in the last pass.
    EXPECT_EQ(FileText(),
              R"({"version":"1.0"}@SEPARATE@{"currentLanguage":2,"volume":1,"music":0,"framerate":3,"quality":2})");

    CSettings::Global().SetVolume(0.25f);
    CSettings::Global().SetQuality(EQuality::Low);
    CSettings::Global().SetTargetFramerate(EFramerate::Thirty);
    CSettings().ApplyChanges();
    CSettings::Global().SetVolume(0.75f); // closed before the settings were saved
    CSettings().Init();
    EXPECT_EQ(Current(), "En 0.25 On Thirty Low");
}

TEST(Settings, LimitTheFrameRate) {
    TestWorld world;
    CSettings().Init();
    // Max stands for 60 frames per second, not for an unlimited rate.
    for (auto [choice, frameRate] :
         {std::pair(EFramerate::Thirty, 30), {EFramerate::FourtyFive, 45}, {EFramerate::Max, 60}}) {
        CSettings::Global().SetTargetFramerate(choice);
        CSettings().ApplyChanges();
        EXPECT_EQ(App::FrameRate(), frameRate);
    }
}

// Changes are applied when the menu closes. Changing the music applies them immediately.
TEST(Settings, ScaleTheFrameByQuality) {
    TestWorld world;
    // Set before Init, since the frame sizes below are derived from it: Low is half of 1440 x
    // 3200, Medium and High are 0.625 of it and Ultra is 0.75.
    Device::Profile().screen = {1440, 3200};
    CSettings().Init();
    Transform& motes = Instantiate(Content::Load<SceneObject>("settings/motes"))->GetTransform();
    world.Step();
    struct {
        EQuality quality;
        Size frame;
        float downsample;
    } cases[] = {{EQuality::Low, {720, 1600}, 0.35f},
                 {EQuality::Medium, {900, 2000}, 0.425f},
                 {EQuality::High, {900, 2000}, 0.5f},
                 {EQuality::Ultra, {1080, 2400}, 1}};
    for (auto& each : cases) {
        // The frame of the previous case. Changing the quality must leave it alone until the
        // changes are applied.
        Size before = Screen::Current();
        CSettings::Global().SetQuality(each.quality);
        EXPECT_EQ(Screen::Current(), before);
        // From the second case on the music is already On, so setting the same value has to apply
        // the changes too.
        CSettings::Global().SetMusic(EOnOff::On);
        EXPECT_EQ(Screen::Current(), each.frame);
        EXPECT_FLOAT_EQ(CSettings::Global().Downsample(), each.downsample);
        EXPECT_EQ(Render::Quality(), static_cast<int>(each.quality));
        // The first child of the motes is shown for High and Ultra and hidden for the two lower
        // qualities.
        EXPECT_EQ(motes.Child(0)->GetObject().IsActive(), each.quality >= EQuality::High);
    }
}
