/*
 * Checks how scenes replace each other, how the waiting and loading screens behave over time, how
 * often a low memory warning is handled, and what the start plan chooses. The fixture appends the
 * name of each scene that becomes active to a string, so that a test can compare the whole path,
 * including the blank scene in between. TakeLoaded() empties this string.
 */
#include "app/CBaseGame.h"
#include "app/CLowMemoryHandler.h"
#include "app/CSceneManager.h"
#include "app/CTimeHandler.h"
#include "app/StartPlan.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ESceneBundleId.h"
#include "data/records/CConfigScene.h"
#include "platform/scene/App.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/services/Analytics.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Tweens.h"
#include "tests/TestWorld.h"

namespace {
class ScenesTest : public testing::Test {
protected:
    ScenesTest() {
        // Added after the members are constructed, so scenes that TestWorld activates in its
        // constructor aren't recorded. The handler writes to a member, therefore the destructor
        // must remove it.
        Scenes::ActiveChanged().Add(Bind(nullptr, [this](Scene*, Scene* next) { loaded += next->Name() + " "; }));
    }
    ~ScenesTest() override { Scenes::ActiveChanged().Clear(); }
    std::string TakeLoaded() { return std::exchange(loaded, ""); }
    CMenuManagerPersistent& Menus() { return game.PersistentMenuManager(); }

    std::string loaded;
    TestWorld world;
    CBaseGame& game = *CBaseGame::Instance();
    CSceneManager& scenes = game.SceneManager();
};
} // namespace

TEST_F(ScenesTest, AreChangedThroughABlankSceneThatCleansUp) {
    CBlockers::Hold stopper;
    game.TimeHandler().AddBlocker(stopper);
    auto& moved = world.Spawn<Transform>();
    Tweens::Move(&moved, {1, 0, 0}, 100);
    float loose = 0;
    // This tween belongs to no object, so destroying the old scene's objects wouldn't stop it.
    // Both tweens take 100 seconds and can't end by themselves during the test.
    Tween other = Tweens::To(
        nullptr, [&] { return loose; }, [&](float value) { loose = value; }, 1.0f, 100);
    Menus().ShowSimpleTooltip("goes on while scenes change");
    world.Step();

    scenes.LoadBlankScreen();
    world.Step();
    EXPECT_EQ(scenes.ActiveScene()->Id, ESceneId::Blank);
    EXPECT_EQ(TakeLoaded(), "_Blank ");
    // The test still holds its blocker here, so the scene change itself must have released the
    // time.
    EXPECT_FALSE(game.TimeHandler().IsBlocked());
    EXPECT_FALSE(other.IsRunning());
    world.Run(3);
    // The tooltip belongs to the persistent menus, so the cleanup has to spare its fade.
    for (CanvasGroup* group : Menus().InChildren<CUiSimpleTooltip>(true)->AllInChildren<CanvasGroup>(true))
        EXPECT_EQ(group->Alpha(), 0) << "the tooltip must fade out completely";
}

TEST_F(ScenesTest, ANewSceneChangeCancelsTheRunningOne) {
    scenes.LoadMission(ESceneId::Chapter1);
    world.Run(0.05f); // the loading screen doesn't cover it yet
    scenes.LoadConnectingScreen();
    world.WaitFor([] { return Scenes::Active().Name() == "_ConnectingScreen"; });
    // The mission's scene is missing from the path, and there is just one blank scene: the new
    // change took over.
    EXPECT_EQ(TakeLoaded(), "_Blank _ConnectingScreen ");
    EXPECT_FALSE(Menus().LoadingScreen()->IsActive());
}

TEST_F(ScenesTest, AMissionThatCannotLoadRestartsTheGame) {
    world.Expect("No such scene");
    scenes.LoadMission(ESceneId::Chapter1); // its bundle isn't loaded
    world.WaitFor([&] { return Menus().IsMenuActive(EMenuPersistent::Dialog); });
    world.Run(0.5f);
    Menus().TryEscapeCurrentMenu();
    world.WaitFor([] { return Scenes::Active().Name() == "_ConnectingScreen"; });
    // The first blank scene belongs to the failed mission, the second to the restart after the
    // dialog was closed.
    EXPECT_EQ(TakeLoaded(), "_Blank _Blank _ConnectingScreen ");
}

TEST_F(ScenesTest, TheWaitingScreenAppearsAfterADelay) {
    auto* cover = Menus().ServerWaitingScreen();
    auto* shown = cover->InChildren<CanvasGroup>(true);
    auto ask = [&](float seconds) {
        Menus().SetActiveServerWaitingScreen(true);
        EXPECT_TRUE(cover->GetObject().IsActive()) << "blocks touches immediately";
        world.Run(seconds);
        // Must be read before the screen is switched off again.
        const float alpha = shown->Alpha();
        Menus().SetActiveServerWaitingScreen(false);
        world.Run(0.2f);
        EXPECT_FALSE(cover->GetObject().IsActive());
        return alpha;
    };
    // With a time scale of 0 the delay must run on real time, or the screen would never appear
    // while the game is paused.
    game.TimeHandler().SetTargetTimescale(0);
    EXPECT_EQ(ask(0.5f), 0);
    EXPECT_EQ(ask(1), 1);
    // If the time of earlier requests counted, this one would already be visible after half a
    // second.
    EXPECT_EQ(ask(0.5f), 0) << "each request has its own delay";
}

TEST_F(ScenesTest, TheLoadingBarMovesSmoothly) {
    auto* screen = Menus().LoadingScreen();
    Image* fill = screen->GetTransform().Find("SafeArea/Bar/Fill")->Get<Image>();
    bool isCovered = false;
    screen->Init([&] { isCovered = true; }, true);
    world.Run(0.15f);
    EXPECT_TRUE(isCovered);
    // Progress above 1 must end at a full bar, not beyond it.
    screen->SetProgress(1.3f);
    // 19 steps of at most 0.051 add up to 0.969, so the bar reaches 1 only if it isn't quite empty
    // when the loop begins.
    for (int frame = 0; frame < 19; frame++) {
        const float before = fill->Fill();
        world.Step();
        EXPECT_LE(fill->Fill() - before, 0.051f);
    }
    EXPECT_EQ(fill->Fill(), 1);
    world.Run(0.3f);
    EXPECT_FALSE(screen->Get<CanvasGroup>()->CatchesPointer());
}

TEST(LowMemory, IsHandledAtMostEveryTwoMinutes) {
    class Counting final : public Analytics {
    public:
        explicit Counting(int& count) : count(count) {}
        void Event(AnalyticsSink sink, std::string_view name, const Values&) override {
            count += sink == AnalyticsSink::Cloud && name == "LogLowMemory";
        }
        void SetProperty(std::string_view, std::string_view) override {}
        void SetUser(std::string_view) override {}
        // Refers to the test's variable, because Replace() takes over the object itself.
        int& count;
    };
    TestWorld world;
    int count = 0;
    Replace<Analytics>(std::make_unique<Counting>(count));
    world.Spawn<CLowMemoryHandler>();
    world.Step();
    std::string answered;
    float now = Time::ForegroundSinceStart();
    for (float warning : {60.0f, 130.0f, 200.0f, 251.0f}) {
        // Steps by the difference to the previous warning, so that the clock shows the listed
        // time: from 60 to 130 it is 70 seconds.
        world.Step(warning - std::exchange(now, warning));
        App::MemoryLow()();
        answered += ToText(std::exchange(count, 0));
    }
    // 60 comes too early after the start. 130 is handled, 200 is only 70 seconds later, and 251 is
    // 121 seconds after the last handled one.
    EXPECT_EQ(answered, "0101");
}

TEST(StartPlan, ChoosesMenuOrTutorial) {
    using enum StartPlan::EDestination;
    EXPECT_EQ(StartPlan::DestinationFor(ETutorialState::None, ESkiptutorial::None), Tutorial);
    EXPECT_EQ(StartPlan::DestinationFor(ETutorialState::FirstIntroCompleted, ESkiptutorial::SkipIntro), Tutorial);
    // With the same switch, a new player goes to SkipTutorial, but one who has completed the
    // ingame phase goes directly to the menu.
    EXPECT_EQ(StartPlan::DestinationFor(ETutorialState::None, ESkiptutorial::SkipIngame), SkipTutorial);
    EXPECT_EQ(StartPlan::DestinationFor(ETutorialState::None, ESkiptutorial::SkipMenu), Menu);
    EXPECT_EQ(StartPlan::DestinationFor(ETutorialState::IngamePhaseCompleted, ESkiptutorial::SkipIngame), Menu);
}

TEST(StartPlan, ListsOnlyRequiredBundles) {
    TestWorld world;
    EXPECT_EQ(StartPlan::BundlesFor(true, EChapterId::Chapter3, 0), (std::vector<int>{1004, 5, 2, 18}));
    // The third argument is added at the end if it isn't 0. The comparison includes the order of
    // the bundles.
    EXPECT_EQ(StartPlan::BundlesFor(true, EChapterId::Chapter3, 14), (std::vector<int>{1004, 5, 2, 18, 14}));
    std::vector<int> menu = StartPlan::BundlesFor(false, EChapterId::Chapter1, 0);
    EXPECT_EQ(menu, (std::vector<int>{1004, 5, 2, 18, 1, 1001, 6, 3}));
    EXPECT_GT(StartPlan::BundlesFor(false, EChapterId::Chapter2, 0).size(), menu.size());
}
