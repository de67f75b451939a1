/*
 * Checks when ads start, how they end and which of its two callbacks the caller gets, with time
 * driven by a TestWorld. In the Ads fixture the test plays the viewer: it starts an ad, answers
 * through ServicePanel and runs the world until the result arrives. SilentAds replaces the ad
 * network by one that reports nothing but its start, so the test sends the other events itself and
 * can leave some out. Interstitials also depend on remote values, which the tests write to a file
 * before fetching them.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IRunningBattle.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/World.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/ServicePanel.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "platform/ui/Canvas.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/CSmartSegmentation.h"
#include "services/ads/CAdsManagerVq.h"
#include "services/ads/CInterstitialHandler.h"
#include "services/ads/CMediationAdsConfig.h"
#include "tests/TestWorld.h"

namespace {
// Ads are initialized.
struct Ads : testing::Test {
    Ads() {
        CBaseGame::Instance()->InitializeAdsProvider("somebody");
        world.Run(0.5f);
    }
    // Both callbacks append to the same text, so it shows how many came and in which order.
    void Play(EAdUnit unit = EAdUnit::Rewarded) {
        CBaseGame::Instance()->Ads().TryPlayAd(
            unit, [this] { results += "paid "; }, [this] { results += "failed "; }, EAdSources::ReviveMenu);
    }
    TestWorld world;
    std::string results;
};
} // namespace

TEST_F(Ads, RewardOnceAndOnlyIfWatched) {
    CAdsManagerVq& ads = CBaseGame::Instance()->Ads();
    const std::pair<const char*, const char*> cases[] = {
        {"Watched", "paid "}, {"Closed", "failed "}, {"Failed", "failed "}};
    for (auto [answer, expected] : cases) {
        results.clear();
        ASSERT_TRUE(ads.IsAdReady(EAdUnit::Rewarded));
        Play();
        EXPECT_TRUE(ads.IsAdShowing() && ads.IsAdProcessingOverlayActive());
        ServicePanel::Answer(answer);
        world.Run(3); // a closed ad is detected only after two seconds
        EXPECT_EQ(results, expected) << answer;
        EXPECT_FALSE(ads.IsAdShowing() || ads.IsAdProcessingOverlayActive());
        EXPECT_EQ(Time::Scale(), 1);
    }
}

TEST_F(Ads, KeepTheRunPausedBehindTheirMenu) {
    CBlockers::Hold menu;
    CBaseGame::Instance()->TimeHandler().AddBlocker(menu);
    Play();
    ServicePanel::Answer("Watched");
    world.Run(0.5f);
    EXPECT_EQ(results, "paid ");
    // The ad has ended, but the menu still holds the time. Only releasing this last blocker lets
    // it run again.
    EXPECT_EQ(Time::Scale(), 0);
    menu.Release();
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(Ads, RefuseASecondAdDuringTheFirst) {
    Play();
    Play();
    // The second attempt fails at once, without a step of the world, and must not disturb the
    // first one, which still pays.
    EXPECT_EQ(results, "failed ");
    ServicePanel::Answer("Watched");
    world.Run(0.5f);
    EXPECT_EQ(results, "failed paid ");
}

TEST_F(Ads, HideTheMessageAboutThePreviousAd) {
    const Canvas& message = *Find::All<CUiSimpleTooltip>().at(0)->Get<Canvas>();
    Play();
    ServicePanel::Answer("Failed");
    world.Run(0.5f);
    EXPECT_TRUE(message.IsEnabled());
    Play();
    ServicePanel::Answer("Watched");
    world.Run(0.5f);
    EXPECT_FALSE(message.IsEnabled());
}

TEST_F(Ads, PlayNoInterstitialsByDefault) {
    // Level and waiting time are both ample, so that neither is the reason for the refusal.
    Account().playerLevel = 999;
    world.Run(400);
    Play(EAdUnit::Interstitial);
    EXPECT_EQ(results, "failed ");
}

TEST(InterstitialHandler, DecidesByTriggerAndRound) {
    constexpr auto room = EAdSources::GoNextRoom, boss = EAdSources::GoNextRoomAfterBoss;
    // Trigger 1 asks for a boss, here in round 2. Trigger 2 goes by the round alone: 4 and 9 are
    // due because the next number is a multiple of five, while 5 isn't.
    const std::tuple<int, EAdSources, int, bool> cases[] = {{0, boss, 4, false}, {1, room, 4, false},
                                                            {1, boss, 2, true},  {2, room, 4, true},
                                                            {2, boss, 9, true},  {2, room, 5, false}};
    for (auto [trigger, passage, round, isDue] : cases)
        EXPECT_EQ(CInterstitialHandler::IsDueBetweenRooms(trigger, passage, round), isDue) << trigger << " " << round;
}

namespace {
struct Battle final : IRunningBattle {
    explicit Battle(int round) : round(round) {}
    int CurrentRound() const override { return round; }
    std::string DescribeEvent() const override { return ""; }
    std::string DescribeRoom() const override { return ""; }
    int round;
};

void FetchRemoteValues(TestWorld& world, std::string_view values) {
    CRemoteConfig& config = CCloudServices::remoteConfig();
    config.Init();
    // The values have to be in the file before the fetch begins. The world then runs until the
    // task is done, and the task object is kept that long.
    Files::Write(world.DataFolder() + "/remote-values.json", AsBytes(values));
    const Task<> fetch = config.TryFetch();
    world.WaitFor([&] { return fetch.IsDone(); });
}
} // namespace

// The player has watched a rewarded ad. Later he reaches a moment for an interstitial.
TEST_F(Ads, PlayInterstitialsAccordingToTheRemoteConfig) {
    using enum EAdSources;
    constexpr const char* defaults = "{}";
    constexpr const char* fromLevelFive = R"({ "advert_minimal_player_level": 5 })";
    constexpr const char* afterBosses = R"({ "advert_minimal_player_level": 5, "advert_interstitial_trigger": 1 })";
    constexpr const char* everyFifth = R"({ "advert_minimal_player_level": 5, "advert_interstitial_trigger": 2 })";
    constexpr const char* oftener =
        R"({ "advert_minimal_player_level": 5, "advert_minimal_seconds_between_ads": "60" })";
    constexpr const char* spender = R"({ "advert_minimal_player_level": 5, "prediction_spend_android": "true" })";
    // Several cases differ in just one condition: with fromLevelFive, level 4 is refused and 5
    // accepted, and 350 seconds are too few but 400 enough. With trigger 1 or 2 the passage
    // between rooms decides and one second suffices, though the minimal level still counts.
    const struct {
        const char* remote;
        int level;
        float seconds; // since the last ad
        EAdSources source;
        int round;
        bool plays;
        bool isPurchaser = false;
    } cases[] = {
        {defaults, 999, 400, GoGameFromMainMenu, 0, false},
        {fromLevelFive, 4, 400, GoGameFromMainMenu, 0, false},
        {fromLevelFive, 5, 400, GoGameFromMainMenu, 0, true},
        {fromLevelFive, 5, 400, InterestialAfterCrate, 0, true},
        {fromLevelFive, 5, 350, GoGameFromMainMenu, 0, false},
        {oftener, 5, 70, GoGameFromMainMenu, 0, true},
        {spender, 5, 400, GoGameFromMainMenu, 0, false},
        {fromLevelFive, 5, 400, GoGameFromMainMenu, 0, false, true},
        {fromLevelFive, 5, 400, GoNextRoomAfterBoss, 4, false},
        {afterBosses, 5, 1, GoNextRoomAfterBoss, 7, true},
        {afterBosses, 4, 1, GoNextRoomAfterBoss, 7, false},
        {afterBosses, 5, 400, GoNextRoom, 4, false},
        {afterBosses, 5, 1, GoMainMenuFromEscapeMenu, 0, false},
        {everyFifth, 5, 1, GoNextRoom, 4, true},
        {everyFifth, 5, 1, GoNextRoomAfterBoss, 9, true},
        {everyFifth, 5, 400, GoNextRoom, 5, false},
    };
    CBaseGame& game = *CBaseGame::Instance();
    for (const auto& one : cases) {
        SCOPED_TRACE(std::string(one.remote) + " " + EnumName(one.source) + " after " + ToText(one.seconds));
        FetchRemoteValues(world, one.remote);
        Play();
        ServicePanel::Answer("Watched");
        world.Run(0.5f);
        Account().playerLevel = one.level;
        CSmartSegmentation::ClientIsPuchaser = one.isPurchaser;
        // Half of the time is played in steps and half is skipped: 400 seconds become 200 steps
        // and a skip of 200. As 350 seconds are too few, 400 can only be enough if both halves
        // count.
        for (float time = 0; time < one.seconds / 2; time++)
            world.Step(1);
        Clock::Skip(one.seconds / 2); // while the game is in the background
        // Isn't passed to anything, yet its round decides the cases of everyFifth, so it has to
        // exist during the call below.
        const Battle battle(one.round);
        results.clear();
        game.InterstitialHandler().TryPlayInterstitial([this] { results += "seen"; }, [this] { results += "none"; },
                                                       one.source);
        EXPECT_EQ(game.Ads().IsAdShowing(), one.plays);
        // A refusal has to call back at once, since the world doesn't run before the comparison in
        // that case.
        if (one.plays) {
            ServicePanel::Answer("Closed"); // counts as finished, too
            world.Run(0.5f);
        }
        EXPECT_EQ(results, one.plays ? "seen" : "none");
    }
    // These settings outlast the test, and other tests count on the defaults.
    CSmartSegmentation::ClientIsPuchaser = false;
    FetchRemoteValues(world, defaults);
}

namespace {
// Never calls back by itself, and records when ads were requested.
class SilentNetwork final : public AdNetwork {
public:
    void SetOption(std::string_view, std::string_view) override {}
    void SetUser(std::string_view) override {}
    void Start(std::vector<AdUnit>, AdListener& newListener) override {
        listener = &newListener;
        listener->OnStarted();
    }
    void Load(std::string_view unit) override {
        if (unit == rewarded)
            loads.push_back(Time::ForegroundSinceStart());
    }
    // An ad is always at hand, so one can be played although nothing was loaded.
    bool IsLoaded(std::string_view) const override { return true; }
    void Show(std::string_view) override {}

    static constexpr const char* rewarded = CMediationAdsConfig().RewardedAdUnitId;
    AdListener* listener = nullptr;
    std::vector<float> loads;
};

struct SilentAds : testing::Test {
    SilentAds() {
        // The network has to be replaced before the ads are initialized, because it gets its
        // listener in Start. The raw pointer still leads to the object after its ownership has
        // been handed over.
        auto own = std::make_unique<SilentNetwork>();
        network = own.get();
        Replace<AdNetwork>(std::move(own));
        CBaseGame::Instance()->InitializeAdsProvider("somebody");
        world.Run(0.5f);
    }
    TestWorld world;
    SilentNetwork* network;
};
} // namespace

TEST_F(SilentAds, AreRequestedAgainWithIncreasingDelays) {
    world.Expect("Failed to load rewarded on 7 attempt, Reason: no line");
    world.Expect("Failed to load rewarded on");
    // Reports a failed load and measures the seconds until the next request, with rounding to even
    // out the steps of a quarter second. The limit of 100 is above the longest expected wait, so a
    // missing request gives a wrong number instead of an endless loop.
    auto waitAfterFailure = [&] {
        network->listener->OnLoadFailed(network->rewarded, "no line");
        const size_t before = network->loads.size();
        const float begin = Time::ForegroundSinceStart();
        while (network->loads.size() == before && Time::ForegroundSinceStart() < begin + 100)
            world.Step(0.25f);
        return std::round(Time::ForegroundSinceStart() - begin);
    };
    // The delay doubles from 2 up to 64 and stays there: the seventh failure gives 64, not 128.
    for (float wait : {2, 4, 8, 16, 32, 64, 64})
        EXPECT_EQ(waitAfterFailure(), wait);
    network->listener->OnLoaded(network->rewarded);
    world.Step();
    EXPECT_EQ(waitAfterFailure(), 2) << "a loaded ad resets the delay";
}

TEST_F(SilentAds, WithoutAResultEndTwoSecondsAfterReturning) {
    CAdsManagerVq& ads = CBaseGame::Instance()->Ads();
    int failures = 0;
    ads.TryPlayAd(
        EAdUnit::Rewarded, [] { FAIL() << "The ad wasn't watched"; }, [&] { failures++; }, EAdSources::ReviveMenu);
    network->listener->OnShown(network->rewarded);
    App::SetCovered(true);
    App::SetPaused(true); // the app goes to the background and returns while the ad is visible
    App::SetPaused(false);
    // Returning to the app isn't enough while it's still covered. The two seconds begin when the
    // cover is gone, so the ad still counts as showing after 1.9 seconds but no longer after 2.1.
    world.Run(3);
    EXPECT_TRUE(ads.IsAdShowing());
    App::SetCovered(false);
    world.Run(1.9f);
    EXPECT_TRUE(ads.IsAdShowing());
    world.Run(0.2f);
    EXPECT_FALSE(ads.IsAdShowing());
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(Time::Scale(), 1);
    // The failure has already been reported, so a late reward must lead to neither callback.
    network->listener->OnRewarded(network->rewarded); // too late
    world.Run(0.1f);
    EXPECT_EQ(failures, 1);
}
