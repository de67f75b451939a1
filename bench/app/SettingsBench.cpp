/*
 * Measures two changes of settings in running scenes: the frame time of a fight at the lowest and
 * highest quality, and the cost of switching the language. The first needs an offscreen window,
 * because rendering is part of what it compares. The second uses a new layout of all texts as its
 * baseline.
 */
#include "app/CBaseGame.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "bench/Measure.h"
#include "platform/content/Content.h"
#include "platform/device/Screen.h"
#include "platform/device/Window.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/Font.h"
#include "platform/ui/Text.h"
#include <epoxy/gl.h>
#include <thread>

// Limit: at Low, a frame of a fight takes at most a quarter of the time at Ultra.
static void FightAtLowAndUltra(benchmark::State& state) {
    App::Reset();
    Scenes::Load("steering");
    for (int i = 0; i < 200; i++) {
        App::Step(1 / 60.0f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no window available");
    auto draw = [](EQuality quality, BestTime& least) {
        CSettings::Global().SetQuality(quality);
        CSettings::Global().Apply();
        // The first frame after the change stays unmeasured, as it may contain the switch itself.
        // glFinish() waits for its drawing, which would otherwise run into the measured time.
        App::Step(1 / 60.0f);
        glFinish();
        least.TimeOfAll([] {
            for (int i = 0; i < 2; i++)
                App::Step(1 / 60.0f);
            glFinish();
        });
    };
    BestTime low, ultra;
    for (auto _ : state) {
        draw(EQuality::Low, low);
        draw(EQuality::Ultra, ultra);
    }
    AtMost(state, "times Ultra", low / ultra, 0.25);
    // The scene goes first, while the window and its GL context still exist.
    App::Reset();
    Window::Close();
}
BENCHMARK(FightAtLowAndUltra)->Iterations(4)->Unit(benchmark::kMillisecond);

// Limit: changing the language takes at most 1.2 times as long as a new layout of all visible texts.
static void ChangeLanguage(benchmark::State& state) {
    App::Reset();
    Scenes::Load("menu-veteran");
    CBaseGame::Instance();
    for (int i = 0; i < 1500; i++) {
        App::Step(1 / 60.0f);
        if (i % 4 == 0)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    CFontAssetMappings::BundlesReady();
    bool isGerman = false;
    auto change = [&] {
        isGerman = !isGerman;
        CSettings::Global().SetLanguage(isGerman ? ELanguage::De : ELanguage::En);
        App::Step(1 / 60.0f);
    };
    auto layOut = [] {
        // The added space makes each text differ from its previous value, so setting it can't be
        // skipped as unchanged.
        for (Text* text : Find::All<Text>())
            text->SetText(text->GetText() + " ");
        App::Step(1 / 60.0f);
    };
    // Once to German and back to English, so that neither language is new when measuring starts.
    change();
    change();
    MeasureAgainst(state, change, layOut, {.timesBare = 1.2});
    CSettings::Global().SetLanguage(ELanguage::En);
    App::Reset();
}
BENCHMARK(ChangeLanguage)->Iterations(20)->UseManualTime()->Unit(benchmark::kMillisecond);
