#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/ServicePanel.h"
#include "services/ads/CAdsManagerVq.h"
#include "services/ads/CInterstitialHandler.h"
#include "tests/TestWorld.h"

namespace {
// The game after its server has said who plays.
struct Ads : testing::Test {
    Ads() {
        CBaseGame::Instance()->InitializeAdsProvider("somebody");
        world.Run(0.5f);
    }
    void Play(EAdUnit unit = EAdUnit::Rewarded) {
        CBaseGame::Instance()->Ads().TryPlayAd(
            unit, [this] { heard += "paid "; }, [this] { heard += "failed "; }, EAdSources::ReviveMenu);
    }
    TestWorld world;
    std::string heard;
};
} // namespace

TEST_F(Ads, PayOnceAndOnlyWhenTheyWereWatched) {
    CAdsManagerVq& ads = CBaseGame::Instance()->Ads();
    const std::pair<const char*, const char*> cases[] = {
        {"Watched", "paid "}, {"Closed", "failed "}, {"Failed", "failed "}};
    for (auto [answer, expected] : cases) {
        heard.clear();
        ASSERT_TRUE(ads.IsAdReady(EAdUnit::Rewarded));
        Play();
        EXPECT_TRUE(ads.IsAdShowing() && ads.IsAdProcessingOverlayActive());
        ServicePanel::Answer(answer);
        world.Run(3); // a closed ad is missed only after two seconds
        EXPECT_EQ(heard, expected) << answer;
        EXPECT_FALSE(ads.IsAdShowing() || ads.IsAdProcessingOverlayActive());
        EXPECT_EQ(Time::Scale(), 1);
    }
}

TEST_F(Ads, RefuseASecondOneAndLeaveTheFirstAlone) {
    Play();
    Play();
    EXPECT_EQ(heard, "failed ");
    ServicePanel::Answer("Watched");
    world.Run(0.5f);
    EXPECT_EQ(heard, "failed paid ");
}

TEST_F(Ads, StayAwayBetweenRoundsAsDelivered) {
    Account().playerLevel = 999;
    world.Run(400);
    Play(EAdUnit::Interstitial);
    EXPECT_EQ(heard, "failed ");
}

TEST(InterstitialHandler, KnowsWhichPassagesAreDue) {
    constexpr auto room = EAdSources::GoNextRoom, boss = EAdSources::GoNextRoomAfterBoss;
    const std::tuple<int, EAdSources, int, bool> cases[] = {{0, boss, 4, false}, {1, room, 4, false},
                                                            {1, boss, 2, true},  {2, room, 4, true},
                                                            {2, boss, 9, true},  {2, room, 5, false}};
    for (auto [trigger, passage, round, isDue] : cases)
        EXPECT_EQ(CInterstitialHandler::IsDueBetweenRooms(trigger, passage, round), isDue) << trigger << " " << round;
}
