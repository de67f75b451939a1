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
#include "platform/interface/ScrollView.h"
#include "platform/scene/App.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"

// The shop looks at all its cards after each claim. When nothing has changed, it asks for no memory.
static void LookAtAllCards(benchmark::State& state) {
    OpenSignedIn().Open(CMainTabs::EPage::Shop);
    Run(60);
    auto* shop = CMainMenu::Instance()->GetMenu<CShopMenu>();
    Measure(state, [shop] { shop->Refresh(); });
    App::Reset();
}
BENCHMARK(LookAtAllCards)->Unit(benchmark::kMicrosecond);

static double Work(int frames) {
    const double before = MillisecondsWorked();
    Run(frames);
    return MillisecondsWorked() - before;
}

// A frame of the spinning wheel: at most twice one of the wheel at rest, and without asking for memory.
static void SpinTheWheel(benchmark::State& state) {
    constexpr int frames = 60, longAnswer = 60;
    OpenSignedIn();
    auto* wheel = CMainMenu::Instance()->GetMenu<CLuckyWheelMenu>();
    wheel->RequestOpen();
    Await([wheel] { return !wheel->IsLocked(); });
    Run(120);
    const double rest = Work(frames);
    Account().luckyWheelRemainingSpins = 10;
    CLocalServer::SetFaults({{.fault = EFault::delay, .value = longAnswer}});
    wheel->Spin();
    Run(120);
    double spinning = 0;
    Measure(state, [&] { spinning += Work(frames); });
    state.counters["times at rest"] = benchmark::Counter(spinning / rest, benchmark::Counter::kAvgIterations);
    App::Reset();
}
BENCHMARK(SpinTheWheel)->Unit(benchmark::kMillisecond)->Iterations(5);

// A hundred rivals cost in each frame what ten cost.
static void RestBeforeTheRanking(benchmark::State& state) {
    OpenSignedIn();
    auto* page = CMainMenu::Instance()->GetMenu<CArenaLeaderboardsMenu>();
    page->SwitchToThis(false, false);
    Await([] { return CBaseGame::Instance()->ServerHits().ProcessingHits() == 0; });
    auto* list = page->ScrollArea()->Get<CArenaLeaderboardPooledScrollRect>();
    const std::vector<CTransportLeaderboardPlayer> few(10), many(100);
    auto rest = [&](const std::vector<CTransportLeaderboardPlayer>& players) {
        list->Init(players, true);
        list->SetActive(true);
        Run(10);
        return Work(60);
    };
    double ofFew = 0, ofMany = 0;
    for (auto _ : state) {
        ofFew += rest(few);
        ofMany += rest(many);
    }
    state.counters["times ten"] = ofMany / ofFew;
    App::Reset();
}
BENCHMARK(RestBeforeTheRanking)->Unit(benchmark::kMillisecond)->Iterations(5);
