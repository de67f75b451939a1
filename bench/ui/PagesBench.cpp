#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "menus/arena/CArenaLeaderboardsMenu.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/arena/CLeaderboardItem.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/shop/CShopMenu.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "net/client/CServerHits.h"
#include "platform/device/Window.h"
#include "platform/render/FrameRenderer.h"
#include "platform/scene/App.h"
#include "platform/ui/ScrollView.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"

// The shop refreshes all cards after each claim. Limit: no allocations if nothing has changed.
static void LookAtAllCards(benchmark::State& state) {
    OpenSignedIn().Open(CMainTabs::EPage::Shop);
    Run(60);
    auto* shop = CMainMenu::Instance()->GetMenu<CShopMenu>();
    Measure(state, [shop] { shop->Refresh(); }, {.allocations = 0});
    App::Reset();
}
BENCHMARK(LookAtAllCards)->Unit(benchmark::kMicrosecond)->Iterations(100);

// Limits: a frame of the spinning wheel takes at most 1.5 times as long as one at rest, and only the countdowns
// allocate.
static void SpinTheWheel(benchmark::State& state) {
    constexpr int longAnswer = 60;
    OpenSignedIn();
    auto* wheel = CMainMenu::Instance()->GetMenu<CLuckyWheelMenu>();
    wheel->RequestOpen();
    Await([wheel] { return !wheel->IsLocked(); });
    Run(120);
    BestTime rest, spinning;
    for (int i = 0; i < 5; i++)
        rest.Time([] { Run(60); });
    const size_t before = Allocations::Count();
    Run(60);
    const auto clocks = static_cast<double>(Allocations::Count() - before);
    Account().SetLuckyWheelRemainingSpins(10);
    CLocalServer::SetFaults({{.fault = EFault::delay, .value = longAnswer}});
    wheel->Spin();
    Run(120);
    Measure(state, [&] { spinning.Time([] { Run(60); }); }, {.allocations = clocks});
    AtMost(state, "times at rest", spinning / rest, 1.5);
    App::Reset();
}
BENCHMARK(SpinTheWheel)->Unit(benchmark::kMillisecond)->Iterations(5);

// Limit: a page without animations is rarely redrawn: a few times per second, for its countdowns.
static void LookAtAStillPage(benchmark::State& state) {
    constexpr int second = 60;
    OpenSignedIn().Open(CMainTabs::EPage::Skills);
    Run(second);
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no picture here");
    Run(2);
    const int before = FrameRenderer::Calls();
    for (auto _ : state)
        Run(second);
    AtMost(state, "draws a frame", (FrameRenderer::Calls() - before) / static_cast<double>(state.iterations() * second),
           0.2);
    App::Reset();
    Window::Close();
}
BENCHMARK(LookAtAStillPage)->Unit(benchmark::kMillisecond)->Iterations(3);

// Limit: a leaderboard of a hundred players takes about as long per frame as one of ten.
static void RestBeforeTheRanking(benchmark::State& state) {
    OpenSignedIn();
    auto* page = CMainMenu::Instance()->GetMenu<CArenaLeaderboardsMenu>();
    page->SwitchToThis(false, false);
    Await([] { return CBaseGame::Instance()->ServerHits().ProcessingHits() == 0; });
    auto* list = page->ScrollArea()->Get<CArenaLeaderboardPooledScrollRect>();
    const std::vector<CTransportLeaderboardPlayer> few(10), many(100);
    auto rest = [&](const std::vector<CTransportLeaderboardPlayer>& players, BestTime& least) {
        list->Init(players, true);
        list->SetActive(true);
        Run(10);
        least.Time([] { Run(60); });
    };
    BestTime ofFew, ofMany;
    for (auto _ : state) {
        rest(few, ofFew);
        rest(many, ofMany);
    }
    AtMost(state, "times ten", ofMany / ofFew, 1.2);
    App::Reset();
}
BENCHMARK(RestBeforeTheRanking)->Unit(benchmark::kMillisecond)->Iterations(10);
