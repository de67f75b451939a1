#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "data/TutorialSteps.h"
#include "menus/main/CMainTabs.h"
#include "menus/map/CChaptersRenderLayout.h"
#include "menus/map/MapRules.h"
#include "menus/quests/CQuestItem.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"

// How many times longer a frame of the map takes than without what it leaves out anyway.
static void RestBeside(benchmark::State& state, const std::vector<SceneObject*>& others, double most) {
    auto rest = [] { Run(60); };
    BestTime beside, alone;
    for (auto _ : state) {
        beside.Time(rest);
        for (SceneObject* other : others)
            other->SetActive(false);
        Run(5);
        alone.Time(rest);
        for (SceneObject* other : others)
            other->SetActive(true);
        Run(5);
    }
    AtMost(state, "times alone", beside / alone, most);
    App::Reset();
}

// Promised: twelve closed pages add at most two fifths.
static void RestBesideClosedPages(benchmark::State& state) {
    std::vector<SceneObject*> others;
    for (const CVandTabsMenu::TabData& page : OpenMenu().Tabs())
        if (!page.Content->IsOpened())
            others.push_back(&page.Content->GetObject());
    RestBeside(state, others, 1.4);
}
BENCHMARK(RestBesideClosedPages)->Unit(benchmark::kMillisecond)->Iterations(10);

// Promised: eleven islands that nobody sees add at most a fifth.
static void RestBesideHiddenIslands(benchmark::State& state) {
    OpenMenu();
    std::vector<SceneObject*> others;
    auto* night = Find::First<CChaptersRenderLayout>();
    for (int i = 0; i < night->cellContainer->ChildCount(); i++)
        if (i < 11) // chapter 12 is open, and the last one lies behind it
            others.push_back(&night->cellContainer->Child(i)->GetObject());
    RestBeside(state, others, 1.2);
}
BENCHMARK(RestBesideHiddenIslands)->Unit(benchmark::kMillisecond)->Iterations(10);

// Promised: while pages slide, a frame costs at most three times as much as at rest.
static void SlideFromPageToPage(benchmark::State& state) {
    CMainTabs& pages = OpenMenu();
    auto turn = [&] {
        pages.Open(CMainTabs::EPage::Shop);
        Run(25);
        pages.Open(CMainTabs::EPage::Map);
        Run(25);
    };
    turn();
    MeasureAgainst(state, turn, [] { Run(50); }, {.timesBare = 3});
    App::Reset();
}
BENCHMARK(SlideFromPageToPage)->Unit(benchmark::kMicrosecond)->UseManualTime()->Iterations(20);

// The map asks at each refresh whether a reward waits in any chapter: that needs no memory.
static void LookForRewards(benchmark::State& state) {
    OpenMenu();
    auto look = [] {
        for (int chapter = 1; chapter <= 12; chapter++)
            benchmark::DoNotOptimize(MapRules::HasUnclaimedReward(static_cast<EChapterId>(chapter)));
    };
    Measure(state, look, {.allocations = 0});
    App::Reset();
}
BENCHMARK(LookForRewards)->Unit(benchmark::kMicrosecond)->Iterations(1000);

// Signs in as somebody with finished quests.
static void FinishQuests() {
    SignIn();
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), [](CAccount& own) {
        own.info.tutorialState = tutorialSteps.back();
        for (CTransportQuest& quest : own.info.quests->activeQuests) {
            quest.progressPoints = quest.targetProgressPoints;
            quest.isClaimed = false;
        }
    });
    bool isTold = false;
    CBaseGame::Instance()->ServerHits().UserInfoHit([&](const CUserInfoResponse&) { isTold = true; }, nullptr);
    Await([&] { return isTold; });
    Run(60);
}

// Promised: a press on a finished quest costs at most six times what the opening of its page does: its answer comes
// from a server beside it.
static void TakeAReward(benchmark::State& state) {
    CMainTabs& pages = OpenMenu();
    FinishQuests();
    BestTime claims, openings;
    for (auto _ : state) {
        openings.Time([&] {
            pages.Open(CMainTabs::EPage::Quests, false);
            Run(2);
        });
        for (auto* row : static_cast<Component&>(pages).AllInChildren<CQuestItem>())
            if (row->CanClaim() && row->CanBeDoubled()) {
                claims.Time([&] {
                    row->Claim(false);
                    Run(2);
                });
                break;
            }
        pages.Open(CMainTabs::EPage::Map, false);
        Run(60);
    }
    AtMost(state, "times opening", claims / openings, 6);
    App::Reset();
}
BENCHMARK(TakeAReward)->Unit(benchmark::kMillisecond)->Iterations(4);
