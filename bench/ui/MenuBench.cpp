/*
 * Times two animations of the gallery scene, a menu's fade and a flight of coins. Both benchmarks
 * start with Open, which loads the scene and lets it run for 60 frames. They then step the app
 * until the animation itself reports its end, so a turn lasts as many frames as the animation
 * needs.
 */
#include "bench/Measure.h"
#include "platform/content/Content.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "tests/content/gallery/CGallery.h"
#include "tests/content/gallery/CGalleryManager.h"
#include "tests/content/gallery/EGalleryMenu.h"
#include "ui/widgets/CUiSheetParticleModule.h"

static void Open() {
    App::Reset();
    Scenes::Load("gallery");
    for (int frame = 0; frame < 60; frame++)
        App::Step(1 / 60.0f);
}

// A menu of thirty elements fades in and out. Limit: no allocations after the first times.
static void OpenAndCloseAMenu(benchmark::State& state) {
    Open();
    auto* menus = Find::First<CGalleryManager>();
    constexpr int page = static_cast<int>(EGalleryMenu::Armoury);
    auto turn = [&] {
        menus->OpenMenu(page);
        // Steps until no menu is in transition; closing starts only after the opening has ended.
        while (menus->CurrentProcessingMenu())
            App::Step(1 / 60.0f);
        menus->CloseMenu(page);
        while (menus->CurrentProcessingMenu())
            App::Step(1 / 60.0f);
    };
    // Untimed turns come first, since allocations made only in early turns would break the limit
    // of zero.
    for (int i = 0; i < 5; i++)
        turn();
    Measure(state, turn, {.allocations = 0});
    App::Reset();
}
BENCHMARK(OpenAndCloseAMenu)->Unit(benchmark::kMillisecond);

// Three hundred coins fly to a counter.
static void FlyThreeHundredCoins(benchmark::State& state) {
    Open();
    auto* coins = Find::First<CUiSheetParticleModule>();
    int arrived = 0;
    coins->OnParticleFinished.Clear(); // removes the gallery's counter
    coins->OnParticleFinished.Add(Bind(coins, [&](const CUiSheetParticleModule::SParticleModuleData&) { arrived++; }));
    auto flight = [&] {
        // Without this, the 300 arrivals of the previous flight would end the loop below at once.
        arrived = 0;
        coins->Emit(300, 0.5f, {500, 400, 0}, {150, 1830, 0}, 300);
        // Relies on one OnParticleFinished call per coin; with fewer than 300 the loop wouldn't
        // end.
        while (arrived < 300)
            App::Step(1 / 60.0f);
    };
    for (int i = 0; i < 3; i++)
        flight();
    Measure(state, flight);
    App::Reset();
}
BENCHMARK(FlyThreeHundredCoins)->Unit(benchmark::kMillisecond);
