#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "bench/Measure.h"
#include "data/ids/EBundleId.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/map/CChaptersRenderLayout.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include <thread>

namespace {
void Run(int frames) {
    for (int frame = 0; frame < frames; frame++)
        App::Step(1 / 60.0f);
}

CMainTabs& OpenMenu() {
    App::Reset();
    CBaseGame& game = *CBaseGame::Instance();
    auto progress = std::make_shared<CLoadingProgressData>();
    game.StartRoutine(game.BundleManager()->HandleLoadBundles(progress, {static_cast<int>(EBundleId::MainMenuCore),
                                                                         static_cast<int>(EBundleId::Equpment),
                                                                         static_cast<int>(EBundleId::TutorialCore)}));
    while (!progress->BundleUnpackSuccess) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Run(1);
    }
    CTransportUserInfo record;
    record.identificationId = "hunter";
    record.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 4};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    Account().OnUserInfo(record);
    Scenes::Load("_MainMenu");
    Run(400); // until all models are there
    return static_cast<CMainTabs&>(*CMainMenu::Instance()->MainTabs());
}
} // namespace

// One frame of the map, with everything beside it closed.
static void RestOnTheMap(benchmark::State& state) {
    OpenMenu();
    Measure(state, [] { Run(1); });
    App::Reset();
}
BENCHMARK(RestOnTheMap)->Unit(benchmark::kMicrosecond);

// How many times longer a frame of the map takes than without what it leaves out anyway.
static void RestBeside(benchmark::State& state, const std::vector<SceneObject*>& others, double most) {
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
    AtMost(state, "times alone", beside / alone, most);
    App::Reset();
}

// Twelve closed pages: at most 1.1.
static void RestBesideClosedPages(benchmark::State& state) {
    std::vector<SceneObject*> others;
    for (const CVandTabsMenu::TabData& page : OpenMenu().Tabs())
        if (!page.Content->IsOpened())
            others.push_back(&page.Content->GetObject());
    RestBeside(state, others, 1.1);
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
    RestBeside(state, others, 1.05);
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
