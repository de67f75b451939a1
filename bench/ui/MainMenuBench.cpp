#include "bench/Measure.h"
#include "bench/menus/OpenMenu.h"
#include "menus/map/CChaptersRenderLayout.h"
#include "platform/scene/Find.h"

// One frame of the map, with everything beside it closed.
static void RestOnTheMap(benchmark::State& state) {
    OpenMenu();
    Measure(state, [] { Run(1); });
    App::Reset();
}
BENCHMARK(RestOnTheMap)->Unit(benchmark::kMicrosecond);

// How many times longer a frame of the map takes than without what it leaves out anyway.
static void RestBeside(benchmark::State& state, const std::vector<SceneObject*>& others) {
    constexpr int frames = 60;
    auto rest = [] {
        const double before = MillisecondsWorked();
        Run(frames);
        return MillisecondsWorked() - before;
    };
    double beside = 0, alone = 0;
    for (auto _ : state) {
        beside += rest();
        for (SceneObject* other : others)
            other->SetActive(false);
        Run(5);
        alone += rest();
        for (SceneObject* other : others)
            other->SetActive(true);
        Run(5);
    }
    state.counters["times alone"] = beside / alone;
    App::Reset();
}

// Twelve closed pages: at most 1.1.
static void RestBesideClosedPages(benchmark::State& state) {
    std::vector<SceneObject*> others;
    for (const CVandTabsMenu::TabData& page : OpenMenu().Tabs())
        if (!page.Content->IsOpened())
            others.push_back(&page.Content->GetObject());
    RestBeside(state, others);
}
BENCHMARK(RestBesideClosedPages)->Unit(benchmark::kMillisecond)->Iterations(5);

// Eleven islands that nobody sees: about 1.
static void RestBesideHiddenIslands(benchmark::State& state) {
    OpenMenu();
    std::vector<SceneObject*> others;
    auto* night = Find::First<CChaptersRenderLayout>();
    for (int i = 0; i < night->cellContainer->ChildCount(); i++)
        if (i < 11) // chapter 12 is open, and the last one lies behind it
            others.push_back(&night->cellContainer->Child(i)->GetObject());
    RestBeside(state, others);
}
BENCHMARK(RestBesideHiddenIslands)->Unit(benchmark::kMillisecond)->Iterations(5);

// A frame while two pages slide: it may cost twice as much.
static void SlideFromPageToPage(benchmark::State& state) {
    CMainTabs& pages = OpenMenu();
    auto turn = [&] {
        pages.Open(CMainTabs::EPage::Shop);
        Run(25);
        pages.Open(CMainTabs::EPage::Map);
        Run(25);
    };
    turn();
    Measure(state, turn);
    state.counters["frames"] = 50;
    App::Reset();
}
BENCHMARK(SlideFromPageToPage)->Unit(benchmark::kMicrosecond);
