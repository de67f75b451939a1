#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CConnectingScreen.h"
#include "app/CSceneManager.h"
#include "app/IRunningBattle.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/menus/CUiPrivacyPolicyPopup.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "bench/Driver.h"
#include "bench/Measure.h"
#include "data/TutorialSteps.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "net/client/CServerHits.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/wire/CBaseRequestData.h"
#include "platform/device/Device.h"
#include "platform/device/Window.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Files.h"
#include "run/CPersistentPlayerInfo.h"
#include "tests/content/bot/CBot.h"
#include <filesystem>
#include <fstream>
#include <malloc.h>
#include <random>
#include <thread>

namespace {
struct SPassage {
    double whole = 0, longest = 0; // milliseconds on the main thread
    bool isThere = false;
};

bool Stands(std::string_view scene) {
    return !CBaseGame::IsNull() && Scenes::Active().Name() == scene &&
           !CBaseGame::Instance()->ConnectingScreen().GetObject().IsActive() &&
           !CBaseGame::Instance()->PersistentMenuManager().LoadingScreen()->IsActive();
}

// Confirms the dialogs of a new player.
void Accept() {
    if (CBaseGame::IsNull())
        return;
    auto& menus = CBaseGame::Instance()->PersistentMenuManager();
    if (menus.IsMenuActive(EMenuPersistent::PrivacyPolicy))
        static_cast<CUiPrivacyPolicyPopup*>(menus.GetMenu(EMenuPersistent::PrivacyPolicy))->OnConfirm();
}

SPassage Await(std::string_view scene) {
    constexpr int longest = 60 * 120;
    SPassage passage;
    for (int frame = 0; frame < longest && !passage.isThere; frame++) {
        const double begin = MillisecondsWorked();
        App::Step(1 / 60.0f);
        const double took = MillisecondsWorked() - begin;
        passage.whole += took;
        passage.longest = std::max(passage.longest, took);
        passage.isThere = Stands(scene);
        Accept();
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // for background threads
    }
    return passage;
}

SPassage ToTheMenu() {
    CBaseGame::Instance()->SceneManager().LoadMainMenu();
    App::Step(1 / 60.0f);
    return Await("_MainMenu");
}
SPassage IntoChapter1() {
    Account().GenerateInitialPlayerInfo();
    CBaseGame::Instance()->PersistentPlayerInfo().SetInitialPlayerInfo(Account().GetPlayerInfoForBattle());
    CBaseGame::Instance()->SceneManager().LoadMission(ESceneId::Chapter1);
    App::Step(1 / 60.0f);
    return Await("Chapter1");
}

// A new player without tutorials, in the main menu.
class CPhone {
public:
    CPhone() : before(Files::DataFolder()) {
        Files::SetDataFolder(before + "/phone");
        App::Reset();
        CBaseRequestData::SetToken({}); // the previous benchmark used another server
        Scenes::Load("_ConnectingScreen");
        if (!Await("Tutorial").isThere)
            return;
        CBaseGame::Instance()->ServerHits().SetTutorialState(
            tutorialSteps.back(),
            [](const CSetTutorialStateResponse&) { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); },
            nullptr);
        isInMenu = Await("_MainMenu").isThere;
    }
    ~CPhone() {
        CBaseRequestData::SetToken({});
        App::Reset();
        std::filesystem::remove_all(Files::DataFolder());
        Files::SetDataFolder(before);
    }
    bool isInMenu = false;

private:
    std::string before;
};
} // namespace

static const Alone firstFrame("first-frame", [] {
    Scenes::Load("churchyard");
    for (int frame = 0; frame < 6000 && !(IRunningBattle::Current() && CurrentBattle::Hero()); frame++) {
        App::Step(1 / 60.0f);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    const double worked = MillisecondsOfAll();
    size_t pages = 0, resident = 0, fromFiles = 0; // fromFiles: pages that the system can drop and read again
    std::ifstream("/proc/self/statm") >> pages >> resident >> fromFiles;
    return std::vector{worked, static_cast<double>(resident - fromFiles) * 4096 / 1e6};
});

// What any start of this size costs: loading the program, filling 50 MB in small pieces, and some computing. Systems
// differ more in the time for new memory than in speed.
static const Alone bareStart("bare-start", [] {
    std::minstd_rand random(1);
    std::vector<std::vector<uint32_t>> pieces(200000);
    for (std::vector<uint32_t>& piece : pieces)
        piece.assign(60, static_cast<uint32_t>(random()));
    std::ranges::sort(pieces);
    return std::vector{MillisecondsOfAll()};
});

// Limit from the program's start to the first frame of a fight, without rendering: 1.5 times a bare start, and 64 MB.
static void FirstPlayedFrame(benchmark::State& state) {
    std::array<BestTime, 2> start;
    std::array<BestTime, 1> bare;
    for (auto _ : state)
        if (!firstFrame.Run(start) || !bareStart.Run(bare))
            state.SkipWithError("no frame was played");
    state.counters["ms"] = static_cast<double>(start[0]);
    AtMost(state, "times bare", start[0] / bare[0], 1.5);
    AtMost(state, "MB", start[1], 64);
}
BENCHMARK(FirstPlayedFrame)->Iterations(5)->Unit(benchmark::kMillisecond);

static const Alone firstEntry("first-entry", [] {
    CPhone phone;
    if (!phone.isInMenu)
        return std::vector<double>();
    const SPassage first = IntoChapter1();
    ToTheMenu();
    const SPassage second = IntoChapter1();
    return first.isThere && second.isThere ? std::vector{first.whole, first.longest, second.whole}
                                           : std::vector<double>();
});

// Limit: entering chapter 1 for the first time takes at most 4 times as long as the second time. Its longest frame,
// in which the battle is created behind the loading screen, takes 0.4 times a bare start.
static void EnterChapter1(benchmark::State& state) {
    std::array<BestTime, 3> times;
    std::array<BestTime, 1> bare;
    for (auto _ : state)
        if (!firstEntry.Run(times) || !bareStart.Run(bare))
            state.SkipWithError("the game got stuck");
    const auto& [first, longest, second] = times;
    AtMost(state, "times the second", first / second, 4);
    AtMost(state, "longest frame, times bare", longest / bare[0], 0.4);
}
BENCHMARK(EnterChapter1)->Iterations(3)->Unit(benchmark::kMillisecond);

// Limit: after the tenth battle, the menu needs at most 5 % more memory than after the second.
static void MemoryAfterTenBattles(benchmark::State& state) {
    CPhone phone;
    if (!phone.isInMenu)
        return state.SkipWithError("the game doesn't start");
    auto held = [] { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd); };
    double second = 0;
    for (auto _ : state)
        for (int battle = 1; battle <= 10; battle++) {
            IntoChapter1();
            if (!ToTheMenu().isThere)
                return state.SkipWithError("the game got stuck");
            if (battle == 2)
                second = held();
        }
    state.counters["MB"] = held() / 1e6;
    AtMost(state, "times the second", held() / second, 1.05);
}
BENCHMARK(MemoryAfterTenBattles)->Iterations(1)->Unit(benchmark::kMillisecond);

namespace {
class CFrameTimes {
public:
    void Step() {
        const double begin = MillisecondsWorked();
        App::Step(1 / 60.0f);
        times.push_back(MillisecondsWorked() - begin);
    }
    // The longest frame, relative to the median.
    double Longest() {
        const auto middle = times.begin() + static_cast<ptrdiff_t>(times.size() / 2);
        std::ranges::nth_element(times, middle);
        return *std::max_element(middle, times.end()) / *middle;
    }

private:
    std::vector<double> times;
};

// Opens each unlocked page for half a second.
double WalkThroughTheMenu() {
    CFrameTimes frames;
    CMainTabs& pages = *CMainMenu::Instance()->MainTabs();
    for (const CMainTabs::EPage page : EnumValues<CMainTabs::EPage>()) {
        pages.Open(page, false);
        for (int frame = 0; frame < 30; frame++)
            frames.Step();
    }
    return frames.Longest();
}

// A bot plays the first minute. Frames between two rooms don't count: the screen is black.
double PlayChapter1() {
    SceneObject::Create("Bot").Add<CBot>();
    CFrameTimes frames;
    for (int frame = 0; frame < 60 * 60; frame++)
        if (Game().LevelController->IsBlendingToNewRoom)
            App::Step(1 / 60.0f);
        else
            frames.Step();
    return frames.Longest();
}
} // namespace

static const Alone firstSession("first-session", [] {
    Device::Profile().screen = {360, 640}; // the size of the images doesn't depend on it
    if (!Window::Open(WindowKind::Offscreen))
        return std::vector<double>();
    SilenceDriver();
    CPhone phone;
    if (!phone.isInMenu)
        return std::vector<double>();
    const double menu = WalkThroughTheMenu();
    return IntoChapter1().isThere ? std::vector{menu, PlayChapter1()} : std::vector<double>();
});

// Limits for the longest frame: 100 times the usual one in the first walk through the menu, and 40 times in the first
// rooms. Usually it is 35 times, for opening a page or menu, and 10 times. Uploading one atlas of images takes 400 and
// 80 times.
static void FirstSession(benchmark::State& state) {
    std::array<BestTime, 2> longest;
    for (auto _ : state)
        if (!firstSession.Run(longest))
            state.SkipWithError("the game got stuck");
    AtMost(state, "menu, times the usual frame", longest[0], 100);
    AtMost(state, "run, times the usual frame", longest[1], 40);
}
BENCHMARK(FirstSession)->Iterations(3)->Unit(benchmark::kSecond);
