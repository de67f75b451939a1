#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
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

// Compares a frame of the map with one in which these inactive objects are missing.
static void CompareAtRest(benchmark::State& state, const std::vector<SceneObject*>& others, double most) {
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

// Limit: twelve closed pages add at most 40 %.
static void RestWithClosedPages(benchmark::State& state) {
    std::vector<SceneObject*> others;
    for (const CVandTabsMenu::TabData& page : OpenMenu().Tabs())
        if (!page.Content->IsOpened())
            others.push_back(&page.Content->GetObject());
    CompareAtRest(state, others, 1.4);
}
BENCHMARK(RestWithClosedPages)->Unit(benchmark::kMillisecond)->Iterations(10);

// Limit: eleven invisible islands add at most 20 %.
static void RestWithHiddenIslands(benchmark::State& state) {
    OpenMenu();
    std::vector<SceneObject*> others;
    auto* night = Find::First<CChaptersRenderLayout>();
    for (int i = 0; i < night->cellContainer->ChildCount(); i++)
        if (i < 11) // chapter 12 is selected, and the last island is behind it
            others.push_back(&night->cellContainer->Child(i)->GetObject());
    CompareAtRest(state, others, 1.2);
}
BENCHMARK(RestWithHiddenIslands)->Unit(benchmark::kMillisecond)->Iterations(10);

// Limit: a frame of a page transition takes at most three times as long as one at rest.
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

// The map checks all chapters for rewards at each refresh. Limit: no allocations.
static void LookForRewards(benchmark::State& state) {
    OpenMenu();
    auto look = [] {
        for (const auto* chapter : CConfigGameValues::chapters().orderedChapters)
            benchmark::DoNotOptimize(MapRules::HasUnclaimedReward(chapter->id));
    };
    Measure(state, look, {.allocations = 0});
    App::Reset();
}
BENCHMARK(LookForRewards)->Unit(benchmark::kMicrosecond)->Iterations(1000);

// Signs in as a player with finished quests.
static void FinishQuests() {
    SignIn();
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), [](CAccount& own) {
        own.info.tutorialState = tutorialSteps.back();
        for (CTransportQuest& quest : own.info.quests->activeQuests) {
            quest.progressPoints = quest.targetProgressPoints;
            quest.isClaimed = false;
        }
    });
    bool isReceived = false;
    CBaseGame::Instance()->ServerHits().UserInfoHit([&](const CUserInfoResponse&) { isReceived = true; }, nullptr);
    Await([&] { return isReceived; });
    Run(60);
}

// Limit: claiming a reward takes at most six times as long as opening the page, including the local server's response.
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
