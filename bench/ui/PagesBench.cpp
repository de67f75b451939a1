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
#include "platform/render/Painter.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/App.h"
#include "platform/ui/ScrollView.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include <epoxy/gl.h>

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
    constexpr int longDelay = 60;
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
    CLocalServer::SetFaults({{.fault = EFault::delay, .value = longDelay}});
    wheel->Spin();
    Run(120);
    Measure(state, [&] { spinning.Time([] { Run(60); }); }, {.allocations = clocks});
    AtMost(state, "times at rest", spinning / rest, 1.5);
    App::Reset();
}
BENCHMARK(SpinTheWheel)->Unit(benchmark::kMillisecond)->Iterations(5);

// Limit: at most a quarter of the frames is drawn. Badges move for half a second every three seconds, all together.
static void LookAtAStillPage(benchmark::State& state) {
    constexpr int second = 60;
    OpenSignedIn().Open(CMainTabs::EPage::Skills);
    Run(4 * second); // the badges have moved once
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no window available");
    Run(2);
    int drawn = 0;
    for (auto _ : state)
        for (int frame = 0; frame < 3 * second; frame++) {
            const int before = FrameRenderer::Calls();
            Run(1);
            drawn += FrameRenderer::Calls() > before;
        }
    AtMost(state, "drawn frames", drawn / static_cast<double>(state.iterations() * 3 * second), 0.25);
    App::Reset();
    Window::Close();
}
BENCHMARK(LookAtAStillPage)->Unit(benchmark::kMillisecond)->Iterations(3);

// Limit: without a graphics card, the map takes at most 12 times as long as copying one image of its size. It has many
// textures, and paints each pixel about four times.
static void DrawTheMap(benchmark::State& state) {
    OpenSignedIn();
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no window available");
    Run(2);
    RenderTexture& screen = *FrameRenderer::Screen();
    const auto [width, height] = screen.GetSize();
    const Rect whole{0, 0, static_cast<float>(width), static_cast<float>(height)};
    const std::unique_ptr<Texture> image(screen.ToTexture());
    Material copy("Copy");
    copy.SetTexture(image.get());
    constexpr Color white{1, 1, 1, 1};
    const Quad quad{{{{0, 0, 0}, {0, 0}, white},
                     {{0, 1, 0}, {0, 1}, white},
                     {{1, 1, 0}, {1, 1}, white},
                     {{1, 0, 0}, {1, 0}, white}}};
    auto draw = [&](BestTime& least, auto work) {
        Render::SetTarget(nullptr, std::nullopt);
        glFinish();
        least.TimeOfAll([&] {
            work();
            glFinish();
        });
    };
    BestTime ofMap, ofCopy;
    for (auto _ : state) {
        draw(ofMap, [&] { Painter::Instance().Draw(whole); });
        draw(ofCopy, [&] { Render::DrawQuads(copy, {&quad, 1}); });
    }
    AtMost(state, "times a copy", ofMap / ofCopy, 12);
    App::Reset();
    Window::Close();
}
BENCHMARK(DrawTheMap)->Unit(benchmark::kMillisecond)->Iterations(5);

// Limit: a leaderboard of a hundred players takes about as long per frame as one of ten.
static void RestBeforeTheRanking(benchmark::State& state) {
    OpenSignedIn();
    auto* page = CMainMenu::Instance()->GetMenu<CArenaLeaderboardsMenu>();
    page->SwitchToThis(false);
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
